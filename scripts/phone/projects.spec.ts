/** Makes the phone apps' projects in a folder of its own, as `npm run phone` does there after the build. */
import { execFileSync } from 'node:child_process';
import {
  cpSync,
  globSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  statSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { parse } from 'plist';
import sharp from 'sharp';
import { afterAll, expect, test } from 'vitest';
import { nativeShellConfig } from '../../src/native-shell.config';

const settings = 'src/native-shell.config.ts';
/**
 * Read once, before a test edits the copied settings, so the host name and colour expected below
 * are those of the brand's own file.
 */
const { plugins, server } = nativeShellConfig;
const { hostname } = server;
const main = 'android/app/src/main';
const gradle = 'android/app/build.gradle';
const ios = 'ios/App/App';

/**
 * The tests rewrite the settings and `package.json`, so they work on copies in a temporary folder
 * and leave the repository's own files as they are.
 */
const folder = mkdtempSync(join(tmpdir(), 'phone-apps-'));
for (const part of [
  'package.json',
  'capacitor.config.ts',
  settings,
  'src/native-shell.svg',
  'scripts/phone',
]) {
  cpSync(part, join(folder, part), { recursive: true });
}
// The targets must be absolute: a relative `node_modules` would be looked up from the link's own
// folder, and so lead back to itself.
for (const part of ['node_modules', 'www']) symlinkSync(resolve(part), join(folder, part));
// From here on relative paths mean the temporary folder, also for the child processes. The copies
// and links above need the old folder, so they come first.
process.chdir(folder);
afterAll(() => rmSync(folder, { recursive: true }));

// The tests run in this order and share the folder: this one makes the projects that the later
// ones read, run over again and change.
test('the projects have what the plugins and the brand need', () => {
  setFacebookAppID('1234567890');
  writeFileSync('google-services.json', '{}');
  // A version with a suffix shows both forms: the stores' fields must drop "-rc.1", while
  // Capacitor's configuration keeps it.
  writeFileSync('package.json', read('package.json').replace(/"version": ".*"/, '"version": "1.33.0-rc.1"'));
  makeProjects();

  const manifest = readXML(`${main}/AndroidManifest.xml`);
  for (const entry of [
    'uses-permission[*|name="android.permission.ACCESS_COARSE_LOCATION"]',
    'uses-permission[*|name="android.permission.ACCESS_FINE_LOCATION"]',
    'uses-feature[*|name="android.hardware.camera"][*|required="false"]',
    'activity > intent-filter[*|autoVerify="true"] > data[*|scheme="https"][*|host="@string/brand_hostname"]',
    'application > [*|name="asset_statements"][*|resource="@string/brand_site"]',
    'application > [*|name="com.google.firebase.messaging.default_notification_icon"]',
    'application > [*|name="com.facebook.sdk.ApplicationId"][*|value="@string/brand_facebook_app_id"]',
    'application > [*|name="com.facebook.sdk.ClientToken"][*|value="@string/brand_facebook_client_token"]',
  ]) {
    // `*|name` finds an attribute in whatever namespace, such as `android:name`. A length of
    // exactly 1 catches an entry that is missing as well as one that was added twice.
    expect(manifest.querySelectorAll(entry), entry).toHaveLength(1);
  }
  const strings = readXML(`${main}/res/values/brand.xml`).querySelectorAll('string');
  // The order counts here. The raw string keeps the backslashes, which an Android string resource
  // needs before its quotes.
  expect([...strings].map(({ textContent }) => textContent)).toEqual([
    hostname,
    String.raw`[{\"include\": \"https://${hostname}/.well-known/assetlinks.json\"}]`,
    '1234567890',
    'a client token',
  ]);
  // The folders below `java` follow the app's ID, so a pattern finds the file for whatever brand.
  expect(read(globSync(`${main}/java/**/MainActivity.java`)[0])).toContain('EdgeToEdge.enable(this)');
  expect(read('android/app/google-services.json')).toBe('{}');
  // "1.33.0-rc.1" is cut to "1.33.0". Its parts add up to 1, then 1 * 1000 + 33 = 1033, then 1033
  // * 1000 + 0 = 1033000, and times 10 that is 10330000.
  expect(read(gradle)).toMatch(/versionCode 10330000\n *versionName "1\.33\.0"\n/);
  expect(read(`${main}/assets/capacitor.config.json`)).toContain('"version": "1.33.0-rc.1"');
  expect(read('android/variables.gradle')).toContain('minSdkVersion = 26\n');

  // Other keys may be there too, since Capacitor's template brings its own. The URL scheme is "fb"
  // and the app ID, by which Facebook's login returns to the app.
  expect(readPlist(`${ios}/Info.plist`)).toMatchObject({
    NSLocationWhenInUseUsageDescription: expect.stringContaining('location'),
    NSFaceIDUsageDescription: expect.stringContaining('Face ID'),
    NSCameraUsageDescription: expect.stringContaining('camera'),
    CFBundleURLTypes: [{ CFBundleURLSchemes: ['fb1234567890'] }],
    FacebookAppID: '1234567890',
    FacebookClientToken: 'a client token',
  });
  // Unlike the match above, this fails on an additional entitlement as well.
  expect(readPlist(`${ios}/App.entitlements`)).toEqual({
    'aps-environment': 'development',
    'com.apple.developer.applesignin': ['Default'],
    'com.apple.developer.associated-domains': [`applinks:${hostname}`, `webcredentials:${hostname}`],
  });
  // Both the debug and the release build have these lines.
  const project = read('ios/App/App.xcodeproj/project.pbxproj');
  expect(project.match(/CODE_SIGN_ENTITLEMENTS = App\/App\.entitlements;/g)).toHaveLength(2);
  expect(project.match(/MARKETING_VERSION = 1\.33\.0;/g)).toHaveLength(2);
  expect(project.match(/CURRENT_PROJECT_VERSION = 10330000;/g)).toHaveLength(2);
  expect(project).toContain('PrivacyInfo.xcprivacy in Resources */,');
  expect(read(`${ios}/AppDelegate.swift`)).toMatch(
    /didRegisterForRemoteNotificationsWithDeviceToken[^]*didFailToRegisterForRemoteNotificationsWithError/,
  );
  expect(read(`${ios}/SceneDelegate.swift`)).toContain('ApplicationDelegate.shared');
});

test('all pictures that the projects name are there, on the right colour', async () => {
  const files = [`${main}/AndroidManifest.xml`, ...globSync(`${main}/res/{values,mipmap-anydpi-v26}/*.xml`)];
  const named = files.flatMap((file) => [...read(file).matchAll(/@(drawable|mipmap)\/(\w+)/g)]);
  for (const [name, kind, picture] of named) {
    expect(globSync(`${main}/res/${kind}-*/${picture}.*`), name).not.toEqual([]);
  }

  const pictures = [
    ...globSync(`${main}/res/mipmap-*/ic_launcher{,_round}.png`),
    ...globSync(`${ios}/Assets.xcassets/**/*.png`),
  ];
  for (const picture of pictures) {
    // The mark sits in the middle, so the corner pixel shows the background. An opaque picture
    // yields three bytes, hence "#" and six digits. One with an alpha channel would yield four and
    // fail. The brand's colour has to be written with small letters to match.
    const corner = await sharp(picture).extract({ left: 0, top: 0, width: 1, height: 1 }).raw().toBuffer();
    expect(`#${corner.toString('hex')}`, picture).toBe(plugins.SplashScreen.backgroundColor);
  }
});

test('another run changes nothing', () => {
  // The folders exist by now, so this run goes through Capacitor's `sync` instead of `add`, and
  // the edits meet files that already have them.
  const earlier = readProjects();
  makeProjects();
  const later = readProjects();
  // A file that only the second run made counts as changed too, as its earlier text is undefined.
  expect(Object.keys(later).filter((file) => later[file] !== earlier[file])).toEqual([]);
});

test('what a brand gives up goes, and what was written by hand stays', () => {
  const delegate = `${ios}/AppDelegate.swift`;
  // Stands for a line that a developer added to the generated code.
  writeFileSync(delegate, read(delegate).replace('return true', 'startVendor()\n        return true'));
  // The last digit of the build number is for raising by hand. The script works out 10330000
  // again, and must not lower 10330001 to it.
  writeFileSync(gradle, read(gradle).replace('10330000', '10330001'));
  setFacebookAppID('');
  // The empty choice in the braces matches the file in the root, the other one the file within the
  // Android project. Both have to go for Firebase to be gone.
  for (const file of globSync('{,android/app/}google-services.json')) rmSync(file);
  makeProjects();

  expect(read(delegate)).toContain('startVendor()');
  expect(read(gradle)).toContain('versionCode 10330001');
  // Registering for messages without Firebase ends an app on Android.
  expect(read(`${main}/assets/capacitor.plugins.json`)).not.toContain('push-notifications');
  // On iOS the plugin stays, even without the Firebase file.
  expect(read('ios/App/CapApp-SPM/Package.swift')).toContain('push-notifications');
  const traces = Object.entries(readProjects()).filter(([, text]) => /facebook|fbapi|FBSDK/i.test(text));
  expect(traces.map(([file]) => file)).toEqual([]);
});

/**
 * The pattern takes whatever value is there, even an empty one, so the ID can be set again and
 * again.
 */
function setFacebookAppID(id: string): void {
  writeFileSync(settings, read(settings).replace(/facebookAppID: '.*'/, `facebookAppID: '${id}'`));
}

/**
 * A process of its own reads the settings and `package.json` afresh, where an import here would
 * keep the values it loaded first. If the script sets a failing exit code, `execFileSync` throws
 * and the test fails.
 */
function makeProjects(): void {
  const env = { ...process.env, FACEBOOK_CLIENT_TOKEN: 'a client token' };
  execFileSync('tsx', ['scripts/phone/projects.ts'], { env, stdio: 'pipe' });
}

/** All files but those of the built app. */
function readProjects(): Record<string, string> {
  const files = globSync('{android,ios}/**/*', { exclude: (path) => path.endsWith('/public') });
  // In latin1 each byte becomes one character, so pictures and other binary files can be compared
  // and searched without loss.
  return Object.fromEntries(
    files.filter((file) => statSync(file).isFile()).map((file) => [file, readFileSync(file, 'latin1')]),
  );
}

function read(file: string): string {
  return readFileSync(file, 'utf8');
}

/**
 * `DOMParser` is there because the tests run in jsdom.
 */
function readXML(file: string): Document {
  return new DOMParser().parseFromString(read(file), 'text/xml');
}

function readPlist(file: string): Record<string, unknown> {
  return parse(read(file)) as Record<string, unknown>;
}
