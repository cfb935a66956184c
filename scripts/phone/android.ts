/*
 * Turns the Android project into the brand's own by editing its manifest, main activity, styles
 * and resources in place. The inserted blocks are constants that putEntries marks, so that a later
 * run replaces them instead of adding them twice. Several of them only refer to strings, colours
 * or pictures by name, which other steps of the same run write, so the names on both sides must
 * agree. Paths are relative to the working directory, which has to be the one that contains the
 * android folder.
 */
import { copyFileSync, existsSync, globSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { nativeShellConfig, phoneProjects } from '../../src/native-shell.config';
import { type Entry, putEntries, raise } from './entries';
import { background, draw } from './pictures';

const main = 'android/app/src/main';
const { appId, server } = nativeShellConfig;

/** Puts into Android's project what the plugins' guides ask for, and the brand's settings and pictures. */
export async function setUpAndroid(facebookClientToken: string): Promise<void> {
  const { facebookAppID } = phoneProjects;
  // Since putEntries first cuts out its earlier block, the lines for Facebook also disappear once
  // the brand has no ID for it.
  putEntries(`${main}/AndroidManifest.xml`, [
    location,
    camera,
    appLinks,
    savedPasswords,
    messageIcon,
    ...(facebookAppID ? [facebook] : []),
  ]);
  // The file is written anew each time, so changes by hand don't last. The quotes in brand_site
  // need their backslashes, because Android drops bare ones from a string. The strings for
  // Facebook depend on the same condition as the manifest lines that refer to them, as a reference
  // to a missing string breaks the build.
  writeFileSync(
    `${main}/res/values/brand.xml`,
    resources('string', {
      brand_hostname: server.hostname,
      brand_site: `[{\\"include\\": \\"https://${server.hostname}/.well-known/assetlinks.json\\"}]`,
      ...(facebookAppID
        ? { brand_facebook_app_id: facebookAppID, brand_facebook_client_token: facebookClientToken }
        : {}),
    }),
  );

  // The plugin for the camera needs Android 8.
  raise('android/variables.gradle', 'minSdkVersion', '26');

  // The folders follow the parts of the app's ID: "com.example.app" is in com/example/app.
  const activity = `${main}/java/${appId.replaceAll('.', '/')}/MainActivity.java`;
  // A class with an empty body ends in "{}" on one line. Splitting it gives the closing brace a
  // line of its own, before which edgeToEdge goes. In a later run there is nothing left to split.
  writeFileSync(activity, readFileSync(activity, 'utf8').replace('{}', '{\n}'));
  putEntries(activity, [edgeToEdge]);

  setColors();
  await drawPictures();
  // The settings for Firebase are optional. Without them this step is skipped.
  if (existsSync('google-services.json')) {
    copyFileSync('google-services.json', 'android/app/google-services.json');
  }
}

/**
 * Asking for the permissions alone would imply that the hardware is required, and the store would
 * hide the app from devices without it.
 */
const location: Entry = {
  before: /^<\/manifest>/m,
  unless: 'ACCESS_FINE_LOCATION',
  lines: `    <uses-permission android:name="android.permission.ACCESS_COARSE_LOCATION" />
    <uses-permission android:name="android.permission.ACCESS_FINE_LOCATION" />
    <uses-feature android:name="android.hardware.location" android:required="false" />`,
};

/** Otherwise the store would hide the app from devices without a camera, or with one that can't focus. */
const camera: Entry = {
  before: /^<\/manifest>/m,
  unless: 'android.hardware.camera',
  lines: `    <uses-feature android:name="android.hardware.camera" android:required="false" />
    <uses-feature android:name="android.hardware.camera.autofocus" android:required="false" />`,
};

/**
 * With autoVerify Android checks the host's assetlinks.json, and then opens its links in the app
 * without asking. The filter belongs to an activity, so it goes before the end of the first one.
 */
const appLinks: Entry = {
  before: /^ *<\/activity>/m,
  unless: 'android:autoVerify',
  lines: `            <intent-filter android:autoVerify="true">
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="https" android:host="@string/brand_hostname" />
            </intent-filter>`,
};

/**
 * Refers to the statement in brand_site, which includes the site's own list. This lets the app use
 * passwords saved for the site.
 */
const savedPasswords: Entry = {
  before: /^ *<\/application>/m,
  unless: 'asset_statements',
  lines: `        <meta-data android:name="asset_statements" android:resource="@string/brand_site" />`,
};

/**
 * Names the picture that drawPictures makes for each density.
 */
const messageIcon: Entry = {
  before: /^ *<\/application>/m,
  unless: 'default_notification_icon',
  lines: `        <meta-data
            android:name="com.google.firebase.messaging.default_notification_icon"
            android:resource="@drawable/ic_notification" />`,
};

/**
 * Both values are in brand.xml only if the brand has an ID for Facebook, so this entry must not be
 * used without one.
 */
const facebook: Entry = {
  before: /^ *<\/application>/m,
  unless: 'com.facebook.sdk.ApplicationId',
  lines: `        <meta-data android:name="com.facebook.sdk.ApplicationId" android:value="@string/brand_facebook_app_id" />
        <meta-data android:name="com.facebook.sdk.ClientToken" android:value="@string/brand_facebook_client_token" />`,
};

/** From Android 15 on every app reaches below the system's bars. With this it does so on older phones, too. */
const edgeToEdge: Entry = {
  before: /^}/m,
  unless: 'onCreate',
  lines: `    @Override
    protected void onCreate(android.os.Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        androidx.activity.EdgeToEdge.enable(this);
    }`,
};

/** Older phones keep the app clear of the system's bars, and show this below their white text. */
const behindBars: Entry = {
  before: /^ *<\/style>(?=\s*<style name="AppTheme\.NoActionBarLaunch")/m,
  unless: 'android:windowBackground',
  lines: `        <item name="android:windowBackground">@color/ic_launcher_background</item>`,
};

/**
 * Values go in as they stand, so callers must pass text that is already escaped for XML and for
 * Android.
 */
function resources(kind: 'string' | 'color', values: Record<string, string>): string {
  const lines = Object.entries(values).map(
    ([name, value]) => `    <${kind} name="${name}">${value}</${kind}>`,
  );
  return ['<?xml version="1.0" encoding="utf-8"?>', '<resources>', ...lines, '</resources>', ''].join('\n');
}

function setColors(): void {
  const file = `${main}/res/values/styles.xml`;
  // [^]*? also runs over line ends and stops at the first closing tag. The whole content of the
  // launch style is thus replaced, and a second run gives the same result.
  const style = /(<style name="AppTheme.NoActionBarLaunch".*>)[^]*?( *<\/style>)/;
  const items = `
        <item name="windowSplashScreenBackground">${background}</item>
        <item name="windowSplashScreenAnimatedIcon">@drawable/splash_screen</item>
        <item name="postSplashScreenTheme">@style/AppTheme.NoActionBar</item>
`;
  writeFileSync(file, readFileSync(file, 'utf8').replace(style, `$1${items}$2`));
  // The lookahead finds the end of the style right before the launch style. The colour it refers
  // to is written in the next step.
  putEntries(file, [behindBars]);
  writeFileSync(
    `${main}/res/values/ic_launcher_background.xml`,
    resources('color', { ic_launcher_background: background }),
  );
  // Capacitor's own picture is of no use any more.
  for (const picture of globSync(`${main}/res/drawable*/splash.png`)) rmSync(picture);
}

/** The sizes are those that Android names, for screens of the density "mdpi". */
async function drawPictures(): Promise<void> {
  // The factors turn Android's units into pixels: an icon of 48 has 72 pixels at hdpi and 192 at
  // xxxhdpi.
  const densities = { mdpi: 1, hdpi: 1.5, xhdpi: 2, xxhdpi: 3, xxxhdpi: 4 };
  for (const [density, scale] of Object.entries(densities)) {
    const icon = `${main}/res/mipmap-${density}/ic_launcher`;
    const drawables = `${main}/res/drawable-${density}`;
    await draw(`${icon}.png`, { size: 48 * scale, mark: 0.7 });
    await draw(`${icon}_round.png`, { size: 48 * scale, mark: 0.7 });
    // The launcher lays this layer over a background of its own and cuts both to its shape, so the
    // picture is transparent and larger than the plain icon.
    await draw(`${icon}_foreground.png`, { size: 108 * scale, mark: 0.45, isTransparent: true });
    await draw(`${drawables}/splash_screen.png`, { size: 288 * scale, mark: 0.45, isTransparent: true });
    // Android takes only the opacity of this picture and colours it itself. With a filled
    // background it would be a plain square.
    await draw(`${drawables}/ic_notification.png`, {
      size: 24 * scale,
      mark: 0.9,
      isTransparent: true,
      isWhite: true,
    });
  }
}
