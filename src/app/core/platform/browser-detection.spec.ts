/*
 * Runs whole user agent strings through the name, version and support checks, and system versions
 * through the device check. Separate patterns give the three answers for a string: the Opera row
 * also names Chrome 122, which is too old, yet passes as Opera 108.
 */
import { browserName, browserVersion, isSupportedDevice, isSupportedUserAgent } from './browser-detection';

const windows = 'Mozilla/5.0 (Windows NT 10.0; Win64; x64)';
const webKit = 'AppleWebKit/537.36 (KHTML, like Gecko)';
const mac = 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko)';
/**
 * Takes the version with underscores; the support check reads 14_0 as 14.0.
 */
const iPhone = (version: string) =>
  `Mozilla/5.0 (iPhone; CPU iPhone OS ${version} like Mac OS X) AppleWebKit/605.1`;

it.each([
  [`${windows} ${webKit} Chrome/124.0.0.0 Safari/537.36 Edg/124.0.2478.51`, 'Chrome', '124', true],
  [`${windows} ${webKit} Chrome/122.0.0.0 Safari/537.36`, 'Chrome', '122', false],
  [`${windows} ${webKit} Chrome/122.0.0.0 Safari/537.36 OPR/108.0.0.0`, 'Opera', 'Opera 108', true],
  [`${windows} Gecko/20100101 Firefox/120.0`, 'Firefox', '120', false],
  [`${mac} Version/17.4 Safari/605.1.15`, 'Safari', '17', true],
  [`${mac} Version/13.1 Safari/605.1.15`, 'Safari', '13', false],
  [`${iPhone('14_0')} Version/14.0 Mobile/15E148 Safari/604.1`, 'Safari', '14', true],
  [`${iPhone('13_7')} Version/13.1 Mobile/15E148 Safari/604.1`, 'Safari', '13', false],
  ['Mozilla/5.0 (Linux; Android 13) MQQBrowser/14.10', 'unknown', '-?', true],
  ['Mozilla/5.0 (Windows NT 10.0; Trident/7.0; rv:11.0) like Gecko', 'IE', 'IE 11', false],
])('%s', (userAgent, name, version, isSupported) => {
  expect(browserName(userAgent)).toBe(name);
  expect(browserVersion(userAgent)).toBe(version);
  // Versions compare number by number, so 14.10 passes the lowest 14.9, though as plain text it
  // would sort before it.
  expect(isSupportedUserAgent(userAgent)).toBe(isSupported);
});

// 150200 falls into the gap between 150000 and 150400, so iOS 15.2 fails where 13.0 passes.
it.each([
  [{ iOSVersion: 120500 }, false],
  [{ iOSVersion: 130000 }, true],
  [{ iOSVersion: 150200 }, false],
  [{ iOSVersion: 150400 }, true],
  [{ androidSDKVersion: 23 }, false],
  [{ androidSDKVersion: 24 }, true],
])('a device with %o', (device, isSupported) => {
  expect(isSupportedDevice(device)).toBe(isSupported);
});
