/** Makes the phone apps' projects in a folder of its own, as `npm run phone` does there after the build. */
import { JSDOM } from 'jsdom';
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { cpSync, globSync, mkdtempSync, readFileSync, rmSync, statSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { after, test } from 'node:test';
import { parse } from 'plist';

const settings = 'src/native-shell.config.ts';
const main = 'android/app/src/main';
const ios = 'ios/App/App';

const folder = mkdtempSync(join(tmpdir(), 'phone-apps-'));
for (const part of ['package.json', 'capacitor.config.ts', settings, 'src/native-shell.svg', 'scripts/phone']) {
  cpSync(part, join(folder, part), { recursive: true });
}
for (const part of ['node_modules', 'www']) symlinkSync(resolve(part), join(folder, part));
process.chdir(folder);
after(() => rmSync(folder, { recursive: true }));

test('the projects have what the plugins and the brand need', () => {
  setFacebookAppID('1234567890');
  writeFileSync('google-services.json', '{}');
  makeProjects();

  const manifest = readXML(`${main}/AndroidManifest.xml`);
  for (const entry of [
    'uses-permission[*|name="android.permission.ACCESS_COARSE_LOCATION"]',
    'uses-permission[*|name="android.permission.ACCESS_FINE_LOCATION"]',
    'activity > intent-filter[*|autoVerify="true"] > data[*|scheme="https"][*|host="@string/brand_hostname"]',
    'application > [*|name="asset_statements"][*|resource="@string/brand_site"]',
    'application > [*|name="com.google.firebase.messaging.default_notification_icon"]',
    'application > [*|name="com.facebook.sdk.ApplicationId"][*|value="@string/brand_facebook_app_id"]',
    'application > [*|name="com.facebook.sdk.ClientToken"][*|value="@string/brand_facebook_client_token"]',
  ]) {
    assert.equal(manifest.querySelectorAll(entry).length, 1, entry);
  }
  const strings = readXML(`${main}/res/values/brand.xml`).querySelectorAll('string');
  assert.deepEqual(
    [...strings].map(({ textContent }) => textContent),
    [
      'order.brinworth.example',
      String.raw`[{\"include\": \"https://order.brinworth.example/.well-known/assetlinks.json\"}]`,
      '1234567890',
      'a client token',
    ],
  );
  assert.match(read(globSync(`${main}/java/**/MainActivity.java`)[0]), /EdgeToEdge\.enable\(this\)/);
  assert.ok(read('android/app/google-services.json'));

  const info = readPlist(`${ios}/Info.plist`);
  for (const key of ['NSLocationWhenInUseUsageDescription', 'NSFaceIDUsageDescription']) assert.ok(info[key], key);
  assert.deepEqual(info['CFBundleURLTypes'], [{ CFBundleURLSchemes: ['fb1234567890'] }]);
  assert.equal(info['FacebookClientToken'], 'a client token');
  assert.deepEqual(readPlist(`${ios}/App.entitlements`), {
    'aps-environment': 'development',
    'com.apple.developer.applesignin': ['Default'],
    'com.apple.developer.associated-domains': [
      'applinks:order.brinworth.example',
      'webcredentials:order.brinworth.example',
    ],
  });
  // Debug and release each name the entitlements, and the privacy file is built into the app.
  const project = read('ios/App/App.xcodeproj/project.pbxproj');
  assert.equal(project.split('CODE_SIGN_ENTITLEMENTS = App/App.entitlements;').length - 1, 2);
  assert.equal(project.split('PrivacyInfo.xcprivacy in Resources').length - 1, 2);

  assert.match(read(`${ios}/AppDelegate.swift`), /didRegisterForRemoteNotificationsWithDeviceToken/);
  assert.match(read(`${ios}/AppDelegate.swift`), /didFailToRegisterForRemoteNotificationsWithError/);
  assert.match(read(`${ios}/SceneDelegate.swift`), /ApplicationDelegate\.shared/);
});

test('every picture that Android is told of is there, and none is of the tools', () => {
  const files = [`${main}/AndroidManifest.xml`, ...globSync(`${main}/res/{values,mipmap-anydpi-v26}/*.xml`)];
  const named = files.flatMap((file) => [...read(file).matchAll(/@(drawable|mipmap)\/(\w+)/g)]);
  assert.ok(named.length);
  for (const [name, kind, picture] of named) {
    assert.ok(globSync(`${main}/res/${kind}-*/${picture}.*`).length, name);
  }
});

test('another run changes nothing', () => {
  const earlier = readProjects();
  makeProjects();
  assert.deepEqual(readProjects(), earlier);
});

test('a brand that leaves Facebook keeps nothing of it, and what was written by hand stays', () => {
  const delegate = `${ios}/AppDelegate.swift`;
  writeFileSync(delegate, read(delegate).replace('return true', 'startVendor()\n        return true'));
  setFacebookAppID('');
  makeProjects();

  assert.match(read(delegate), /startVendor\(\)/);
  const left = Object.entries(readProjects()).filter(([, text]) => /facebook|fbapi|FBSDK/i.test(text));
  assert.deepEqual(
    left.map(([file]) => file),
    [],
  );
});

function setFacebookAppID(id: string): void {
  writeFileSync(settings, read(settings).replace(/facebookAppID: '.*'/, `facebookAppID: '${id}'`));
}

function makeProjects(): void {
  const env = { ...process.env, FACEBOOK_CLIENT_TOKEN: 'a client token' };
  execFileSync('tsx', ['scripts/phone/projects.ts'], { env, stdio: 'pipe' });
}

/** All files but those of the built app. */
function readProjects(): Record<string, string> {
  const files = globSync('{android,ios}/**/*', { exclude: (path) => path.endsWith('/public') });
  return Object.fromEntries(
    files.filter((file) => statSync(file).isFile()).map((file) => [file, readFileSync(file, 'latin1')]),
  );
}

function read(file: string): string {
  return readFileSync(file, 'utf8');
}

function readXML(file: string): Document {
  return new JSDOM(read(file), { contentType: 'text/xml' }).window.document;
}

function readPlist(file: string): Record<string, unknown> {
  return parse(read(file)) as Record<string, unknown>;
}
