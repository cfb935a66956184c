import type { DeviceInfo } from '@capacitor/device';
import { BrowserName } from './browser-name';

/** Browsers that also name Chrome, as Edge does, count as Chrome. */
export function browserName(userAgent: string): BrowserName {
  const names: [RegExp, BrowserName][] = [
    [/Opera|OPR/, BrowserName.OPERA],
    [/Chrome/, BrowserName.CHROME],
    [/Safari/, BrowserName.SAFARI],
    [/Firefox/, BrowserName.FIREFOX],
    [/MSIE|Trident/, BrowserName.IE],
  ];
  return names.find(([mark]) => mark.test(userAgent))?.[1] ?? BrowserName.UNKNOWN;
}

/** Only the number. If the browser also claims to be another one, its real name comes first: "Opera 90". */
export function browserVersion(userAgent: string): string {
  const [, name, version] =
    /(opera|chrome|safari|firefox|msie|trident(?=\/))\/?\s*(\d+)/i.exec(userAgent) ?? [];
  if (/trident/i.test(name)) {
    return `IE ${/\brv[ :]+(\d+)/.exec(userAgent)?.[1] ?? ''}`;
  }
  const [, realName, realVersion] = /\b(OPR|Edge)\/(\d+)/.exec(userAgent) ?? [];
  if (name === 'Chrome' && realName) {
    return `${realName.replace('OPR', 'Opera')} ${realVersion}`;
  }
  return name ? (/Version\/(\d+)/i.exec(userAgent)?.[1] ?? version) : '-?';
}

/** How each browser names itself and its version, with the lowest supported one. */
const supportedBrowsers: [RegExp, string][] = [
  [/Edge?\/([\d.]+)/, '123'],
  [/Firefox\/([\d.]+)/, '125'],
  [/(?:Chrome|Chromium)\/([\d.]+)/, '123'],
  [/(?:Maci|X11).* Version\/([\d.]+).* Safari\//, '14'],
  [/Chrome.*OPR\/([\d.]+)/, '108'],
  [/(?:CPU OS|iPhone OS|CPU iPhone|CPU IPhone OS|CPU iPad OS) ([\d._]+)/, '14'],
  [/Mobile Safari.*OPR\/([\d.]+)/, '80'],
  [/Android.*(?:UC ?Browser|U ?Browser|UCWEB|U3)[ /]?([\d.]+)/, '15.5'],
  [/SamsungBrowser\/([\d.]+)/, '22'],
  [/Android.*MQQBrowser\/([\d.]+)/, '14.9'],
  [/(?:KAIOS|KaiOS)\/([\d.]+)/, '3'],
];

export function isSupportedUserAgent(userAgent: string): boolean {
  return supportedBrowsers.some(([mark, lowest]) => {
    const version = mark.exec(userAgent)?.[1].replaceAll('_', '.');
    return !!version && version.localeCompare(lowest, 'en', { numeric: true }) >= 0;
  });
}

export function isSupportedDevice({
  iOSVersion,
  androidSDKVersion,
}: Pick<DeviceInfo, 'iOSVersion' | 'androidSDKVersion'>): boolean {
  if (iOSVersion) {
    // The version comes as one number: 15.2 is 150200.
    return iOSVersion >= 130000 && (iOSVersion <= 150000 || iOSVersion >= 150400);
  }
  return !androidSDKVersion || androidSDKVersion >= 24;
}

/** An iPad calls itself a Macintosh, but a Macintosh has no touch screen. */
export function isAppleMobile({
  userAgent,
  maxTouchPoints,
}: Pick<Navigator, 'userAgent' | 'maxTouchPoints'>) {
  return /iPhone|iPad/.test(userAgent) || (/Macintosh/.test(userAgent) && maxTouchPoints > 1);
}
