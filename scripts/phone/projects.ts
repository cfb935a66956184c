/** Makes the projects of the phone apps in `android/` and `ios/`, or updates them. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { nativeShellConfig, phoneProjects } from '../../src/native-shell.config';
import { setUpAndroid } from './android';
import { setUpIOS } from './ios';

const identities = { android: 'android/app/build.gradle', ios: 'ios/App/App.xcodeproj/project.pbxproj' };
const facebookClientToken = process.env['FACEBOOK_CLIENT_TOKEN'] ?? '';

try {
  if (phoneProjects.facebookAppID && !facebookClientToken) {
    throw new Error('Signing in with Facebook needs the variable FACEBOOK_CLIENT_TOKEN.');
  }
  await Promise.all([makeProject('android'), makeProject('ios')]);
  await Promise.all([setUpAndroid(facebookClientToken), setUpIOS(facebookClientToken)]);
} catch (error) {
  console.error(`\n${(error as Error).message}`);
  process.exitCode = 1;
}

async function makeProject(platform: 'android' | 'ios'): Promise<void> {
  const identity = identities[platform];
  const exists = existsSync(identity);
  if (exists && !readFileSync(identity, 'utf8').includes(nativeShellConfig.appId)) {
    throw new Error(`${platform}/ is the project of another brand. Move it away, and run this again.`);
  }
  const cap = spawn('cap', [exists ? 'sync' : 'add', platform], { stdio: ['ignore', 'inherit', 'inherit'] });
  const [code] = await once(cap, 'close');
  if (code) throw new Error(`Capacitor couldn't make the project in ${platform}/.`);
}
