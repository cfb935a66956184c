import { once } from 'node:events';
import { connect } from 'node:net';

/** Finds the first free port, counted up from the wanted one. The `more` ports after it are free, too. */
export async function freePort(wanted: number, more = 0): Promise<number> {
  for (let port = wanted; port <= wanted + more; port++) {
    if (await isTaken(port)) return freePort(port + 1, more);
  }
  return wanted;
}

async function isTaken(port: number): Promise<boolean> {
  const socket = connect(port, 'localhost');
  try {
    await once(socket, 'connect');
    return true;
  } catch {
    return false;
  } finally {
    socket.destroy();
  }
}
