/** Builds the app, and makes the projects of the phone apps or updates them. */
import { spawnSync } from 'node:child_process';
import { environment } from '../src/environments/environment.production';

if (environment.domainAPI.startsWith('/') && !process.argv.includes('--try')) {
  console.error(
    `A phone would look for "${environment.domainAPI}" in itself. Give domainAPI in` +
      ' src/environments/environment.production.ts the full address of the platform, or only try things out' +
      ' with "npm run phone -- --try".',
  );
  process.exitCode = 1;
} else {
  const command = 'npm run build && tsx scripts/phone/projects.ts';
  process.exitCode = spawnSync(command, { shell: true, stdio: 'inherit' }).status ?? 1;
}
