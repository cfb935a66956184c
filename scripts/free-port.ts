import { once } from 'node:events';
import { connect } from 'node:net';

/** The wanted port, or the next one where nothing answers yet. */
export async function freePort(wanted: number): Promise<number> {
  const socket = connect(wanted, 'localhost');
  const isTaken = await once(socket, 'connect').then(
    () => true,
    () => false,
  );
  socket.destroy();
  return isTaken ? freePort(wanted + 1) : wanted;
}
