import { once } from 'node:events';
import { connect } from 'node:net';

/** The first port from the wanted one up where nothing answers yet, and neither at the `more` ports after it. */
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
