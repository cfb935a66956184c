/*
 * Turns the iOS project into the brand's own. Property lists are parsed, changed as objects and
 * written back whole, while the Xcode project and the Swift files are edited as text. Both ways
 * allow repeated runs: keys are set again, lines in the Xcode project are replaced or added only
 * if absent, and putEntries swaps its earlier blocks. Whether the brand has an ID for Facebook
 * decides about keys, address schemes and Swift code together, and without one those of an earlier
 * run are taken out.
 */
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { type PlistValue, build, parse } from 'plist';
import { nativeShellConfig, phoneProjects } from '../../src/native-shell.config';
import { type Entry, putEntries } from './entries';
import { draw } from './pictures';

/**
 * A key with the value undefined is one to remove, as change() leaves it out of the file.
 */
type Keys = Record<string, PlistValue | undefined>;

const app = 'ios/App/App';
const { appName, server } = nativeShellConfig;
const { facebookAppID, whyCamera, whyFaceID, whyLocation } = phoneProjects;

/** Puts into the project of iOS what the plugins' guides ask for, and the brand's settings and pictures. */
export async function setUpIOS(facebookClientToken: string): Promise<void> {
  // The present keys come first, so that the ones below win over them. That includes the undefined
  // ones from facebookKeys, which remove what an earlier run has set.
  change(`${app}/Info.plist`, (info) => ({
    ...info,
    ...facebookKeys(info, facebookClientToken),
    NSLocationWhenInUseUsageDescription: whyLocation,
    // Only Radar asks for this, but Apple wants the sentence in every app whose plugins could.
    NSLocationAlwaysAndWhenInUseUsageDescription: whyLocation,
    NSFaceIDUsageDescription: whyFaceID,
    NSCameraUsageDescription: whyCamera,
  }));
  // applinks opens the site's links in the app, and webcredentials offers the passwords saved for
  // the site.
  change(`${app}/App.entitlements`, (entitlements) => ({
    ...entitlements,
    'aps-environment': 'development',
    'com.apple.developer.applesignin': ['Default'],
    'com.apple.developer.associated-domains': [
      `applinks:${server.hostname}`,
      `webcredentials:${server.hostname}`,
    ],
  }));
  // Here the present keys come last and win, unlike above. A list that is already in the file
  // stays whole, so later changes to privacyReasons don't reach it.
  change(`${app}/PrivacyInfo.xcprivacy`, (reasons) => ({
    NSPrivacyAccessedAPITypes: Object.entries(privacyReasons).map(([category, reason]) => ({
      NSPrivacyAccessedAPIType: `NSPrivacyAccessedAPICategory${category}`,
      NSPrivacyAccessedAPITypeReasons: [reason],
    })),
    ...reasons,
  }));
  nameFiles();

  putEntries(`${app}/AppDelegate.swift`, [
    messages,
    ...(facebookAppID ? [facebookLibrary, facebookStart] : []),
  ]);
  // The empty list isn't pointless: putEntries still takes out the block of an earlier run.
  putEntries(`${app}/SceneDelegate.swift`, facebookAppID ? [facebookLibrary, facebookReturn] : []);

  await draw(`${app}/Assets.xcassets/AppIcon.appiconset/AppIcon-512@2x.png`, { size: 1024, mark: 0.65 });
  // The image set has a file for each of three scales, and all get the same picture.
  for (const copy of ['', '-1', '-2']) {
    const file = `${app}/Assets.xcassets/Splash.imageset/splash-2732x2732${copy}.png`;
    await draw(file, { size: 2732, mark: 0.16 });
  }
}

/**
 * Apple's names for why the app uses these parts of iOS. It keeps its settings, and before a live update it looks
 * for space and for old files of its own.
 */
const privacyReasons = { UserDefaults: 'CA92.1', DiskSpace: 'E174.1', FileTimestamp: 'C617.1' };

/**
 * What edit returns becomes the whole content, so it must spread the keys it wants to keep. A file
 * that doesn't exist yet counts as empty and is created.
 */
function change(file: string, edit: (keys: Keys) => Keys): void {
  const keys = existsSync(file) ? (parse(readFileSync(file, 'utf8')) as Keys) : {};
  const set = Object.entries(edit(keys)).filter(([, value]) => value !== undefined);
  writeFileSync(file, `${build(Object.fromEntries(set) as PlistValue)}\n`);
}

/** The files that Xcode would otherwise leave out, unlike those that Capacitor has named in the project. */
function nameFiles(): void {
  const file = 'ios/App/App.xcodeproj/project.pbxproj';
  // Old lines go first, so that a second run doesn't double them. Then each build configuration
  // that names a signing style gets the line before it, with the same indentation from $1, while
  // $& puts the matched text back.
  let project = readFileSync(file, 'utf8')
    .replace(/^\t*CODE_SIGN_ENTITLEMENTS = .*\n/gm, '')
    .replace(/^(\t*)CODE_SIGN_STYLE = /gm, '$1CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n$&');

  // If the name is there, from an earlier run or from Xcode, adding it again would list the file
  // twice.
  if (!project.includes('PrivacyInfo.xcprivacy')) {
    // The project's objects refer to each other by such IDs. These are fixed, so that the lines
    // below agree, and must differ from all others in the project.
    const reference = '0B1A5E0000000000000000A1 /* PrivacyInfo.xcprivacy */';
    const resource = '0B1A5E0000000000000000A2 /* PrivacyInfo.xcprivacy in Resources */';
    // Xcode copies the file into the app only if all four know it: the list of build files, that
    // of file references, the group beside Info.plist, and the resources beside config.xml.
    const places = [
      [
        '/* End PBXBuildFile section */',
        `\t\t${resource} = {isa = PBXBuildFile; fileRef = ${reference}; };\n`,
      ],
      [
        '/* End PBXFileReference section */',
        `\t\t${reference} = {isa = PBXFileReference; lastKnownFileType = text.xml; path = PrivacyInfo.xcprivacy; sourceTree = "<group>"; };\n`,
      ],
      [/\t+\w+ \/\* Info\.plist \*\/,\n/, `\t\t\t\t${reference},\n`],
      [/\t+\w+ \/\* config\.xml in Resources \*\/,\n/, `\t\t\t\t${resource},\n`],
    ] as const;
    for (const [place, line] of places) project = project.replace(place, `${line}$&`);
  }
  writeFileSync(file, project);
}

/**
 * iOS gives the token for push messages only to the app's delegate. These methods pass it, or the
 * error, on to Capacitor's plugin. They go before the first brace that begins a line, which has to
 * be the end of the class.
 */
const messages: Entry = {
  before: /^}/m,
  unless: 'didRegisterForRemoteNotificationsWithDeviceToken',
  lines: `    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }`,
};

/**
 * Serves both Swift files, as each needs its own import.
 */
const facebookLibrary: Entry = {
  before: /^import UIKit/m,
  unless: 'FBSDKCoreKit',
  lines: 'import FBSDKCoreKit',
};

/**
 * Uses the parameters of the method that runs at launch, so the first "return true" has to be in
 * that one. It may share its "unless" with the import, because putEntries checks the text before
 * it inserts anything.
 */
const facebookStart: Entry = {
  before: /^ *return true/m,
  unless: 'FBSDKCoreKit',
  lines: `        ApplicationDelegate.shared.application(application, didFinishLaunchingWithOptions: launchOptions)`,
};

/** The plugin's guide has this in AppDelegate.swift, which iOS doesn't ask in an app with scenes. */
const facebookReturn: Entry = {
  before: /^ *SceneDelegateProxy\.shared\.scene\(scene, openURLContexts/m,
  unless: 'FBSDKCoreKit',
  lines: `        for context in URLContexts {
            ApplicationDelegate.shared.application(
                UIApplication.shared,
                open: context.url,
                sourceApplication: context.options.sourceApplication,
                annotation: context.options.annotation
            )
        }`,
};

/** With one of these addresses our app opens Facebook's. */
const facebookSchemes = [
  'fbapi fbapi20130214 fbapi20130410 fbapi20130702 fbapi20131010 fbapi20131219 fbapi20140410 fbapi20140116',
  'fbapi20150313 fbapi20150629 fbapi20160328 fbauth fb-messenger-share-api fbauth2 fbshareextension',
].flatMap((schemes) => schemes.split(' '));

/** Also takes out what an earlier run has put in, since a brand can leave Facebook. */
function facebookKeys(info: Keys, clientToken: string): Keys {
  // A new Info.plist may lack both lists, hence the defaults.
  const { CFBundleURLTypes = [], LSApplicationQueriesSchemes = [] } = info as {
    CFBundleURLTypes?: { CFBundleURLSchemes: string[] }[];
    LSApplicationQueriesSchemes?: string[];
  };
  // Only the first scheme of a type is looked at. One such as "fb123" goes, as it is Facebook's
  // form with an ID, while "fbauth" or a brand's own scheme stays.
  const urlTypes = CFBundleURLTypes.filter(({ CFBundleURLSchemes: [scheme] }) => !/^fb\d/.test(scheme));
  const schemes = LSApplicationQueriesSchemes.filter((scheme) => !facebookSchemes.includes(scheme));
  if (facebookAppID) {
    urlTypes.push({ CFBundleURLSchemes: [`fb${facebookAppID}`] });
    schemes.push(...facebookSchemes);
  }
  // Empty lists become undefined, so that their keys vanish too. If "fb123" was the only type and
  // the brand has left Facebook, no CFBundleURLTypes remains.
  return {
    CFBundleURLTypes: urlTypes.length ? urlTypes : undefined,
    LSApplicationQueriesSchemes: schemes.length ? schemes : undefined,
    FacebookAppID: facebookAppID || undefined,
    FacebookClientToken: facebookAppID ? clientToken : undefined,
    FacebookDisplayName: facebookAppID ? appName : undefined,
  };
}
