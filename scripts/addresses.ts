import { sites } from '../sample-backend/brands/brands';

/** Prints the addresses of the demo brands' sites. */
export function printAddresses(port: number): void {
  const widest = Math.max(...sites.map(({ name }) => name.length));
  const lines = sites.map(({ name, hosts }) => `  ${name.padEnd(widest)}  http://${hosts[0]}:${port}`);
  console.log(`\n${lines.join('\n')}\n`);
}
