/**
 * The address of the brand's web site, also in the phone app. On iPhones the app's own address begins with
 * `capacitor://`, followed by the host name of the site.
 */
export function siteAddress(): string {
  return location.protocol.startsWith('http') ? location.origin : `https://${location.hostname}`;
}
