/** Builds the app, and makes the projects of the phone apps or updates them. */
import { spawnSync } from 'node:child_process';
import { createPublicKey } from 'node:crypto';
import { environment } from '../src/environments/environment.production';
import { nativeShellConfig } from '../src/native-shell.config';

/**
 * Gaps are collected rather than thrown, so that one run tells them all. With --try they don't
 * stop anything.
 */
const missing: string[] = [];
if (environment.domainAPI.startsWith('/')) {
  missing.push(
    `A phone would look for "${environment.domainAPI}" in itself. Give domainAPI in` +
      ' src/environments/environment.production.ts the full address of the platform.',
  );
}
const { publicKey } = nativeShellConfig.plugins.CapacitorUpdater;
if (!publicKey) {
  missing.push(
    'Phones would install whatever the update service sends. Give liveUpdateKey in src/native-shell.config.ts' +
      ' the public key of whoever signs the updates.',
  );
}

// This comes before the gaps because --try must not get past it. An empty key isn't checked here,
// as it already counts as a gap.
if (publicKey && !isUpdateKey(publicKey)) {
  console.error(
    'The phone apps would end at their start. Give liveUpdateKey in src/native-shell.config.ts a whole RSA key of' +
      ' 2048 bits, beginning with "-----BEGIN RSA PUBLIC KEY-----".',
  );
  process.exitCode = 1;
} else if (missing.length && !process.argv.includes('--try')) {
  console.error([...missing, 'To only try things out, run "npm run phone -- --try".'].join('\n'));
  process.exitCode = 1;
} else {
  const command = 'npm run build && tsx scripts/phone/projects.ts';
  // The shell is needed for "&&", which makes the projects only after a successful build. The
  // status is null if a signal ended the command, and that counts as a failure.
  process.exitCode = spawnSync(command, { shell: true, stdio: 'inherit' }).status ?? 1;
}

/** The update plugin takes no other keys. */
function isUpdateKey(key: string): boolean {
  // Text that is no key makes createPublicKey throw. It also reads RSA keys under other headings,
  // hence the look at the beginning.
  try {
    const { modulusLength } = createPublicKey(key).asymmetricKeyDetails ?? {};
    return key.startsWith('-----BEGIN RSA PUBLIC KEY-----') && modulusLength === 2048;
  } catch {
    return false;
  }
}
