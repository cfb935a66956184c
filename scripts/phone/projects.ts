/** Makes the projects of the phone apps in `android/` and `ios/`, or updates them. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { version } from '../../package.json';
import { nativeShellConfig, phoneProjects } from '../../src/native-shell.config';
import { setUpAndroid } from './android';
import { raise } from './entries';
import { setUpIOS } from './ios';

const brand = new RegExp(`\\b${nativeShellConfig.appId}\\b`);
/** By these files a project shows whose it is, and that Capacitor 8 or a later one has made it. */
const signs = {
  android: { 'android/app/build.gradle': brand, 'android/variables.gradle': /targetSdkVersion = (?!3[0-5])/ },
  ios: {
    'ios/App/App.xcodeproj/project.pbxproj': brand,
    'ios/App/App/SceneDelegate.swift': /SceneDelegateProxy/,
  },
};

const facebookClientToken = process.env['FACEBOOK_CLIENT_TOKEN'] ?? '';

try {
  if (phoneProjects.facebookAppID && !facebookClientToken) {
    throw new Error('Signing in with Facebook needs its client token in the variable FACEBOOK_CLIENT_TOKEN.');
  }
  await Promise.all([makeProject('android'), makeProject('ios')]);
  await Promise.all([setUpAndroid(facebookClientToken), setUpIOS(facebookClientToken)]);
  setVersions();
} catch (error) {
  console.error(`\n${(error as Error).message}`);
  process.exitCode = 1;
}

async function makeProject(platform: 'android' | 'ios'): Promise<void> {
  const exists = existsSync(platform);
  const isOurs = Object.entries(signs[platform]).every(
    ([file, sign]) => existsSync(file) && sign.test(readFileSync(file, 'utf8')),
  );
  if (exists && !isOurs) {
    throw new Error(
      `The project in ${platform}/ is another brand's, or made by an old Capacitor. Move it away, and try again.`,
    );
  }
  const cap = spawn('cap', [exists ? 'sync' : 'add', platform], { stdio: ['ignore', 'inherit', 'inherit'] });
  const [failure] = await once(cap, 'close');
  if (failure) throw new Error(`Capacitor couldn't make the project in ${platform}/.`);
}

/** The version that people read, and the number by which the stores tell uploads apart. */
function setVersions(): void {
  // Apple takes no letters, such as those of "1.33.0-rc.1".
  const [release] = version.split(/[-+]/);
  // The last digit is for numbers that are raised by hand.
  const build = 10 * release.split('.').reduce((number, part) => number * 1000 + Number(part), 0);

  raise('android/app/build.gradle', 'versionName', release);
  raise('android/app/build.gradle', 'versionCode', `${build}`);
  raise('ios/App/App.xcodeproj/project.pbxproj', 'MARKETING_VERSION', release);
  raise('ios/App/App.xcodeproj/project.pbxproj', 'CURRENT_PROJECT_VERSION', `${build}`);
}
