/** The brand's app in the phone's own app store. */
export interface AppStorePage {
  link: string;
  store: string;
}

/** Null on computers, and in Safari on iPhones, which shows such a banner by itself. */
export function appStorePage(userAgent: string, appleID: string, androidID: string): AppStorePage | null {
  if (/Android/.test(userAgent)) {
    return { link: `https://play.google.com/store/apps/details?id=${androidID}`, store: 'In Google Play' };
  }
  if (/iPhone|iPad|iPod/.test(userAgent) && !/Version\//.test(userAgent)) {
    return { link: `https://apps.apple.com/us/app/id${appleID}`, store: 'On the App Store' };
  }
  return null;
}
