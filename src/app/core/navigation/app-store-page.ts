/** Where a phone's own store offers the brand's app. */
export interface AppStorePage {
  link: string;
  store: string;
}

/** Null on computers, and in Apple's own browser, which shows such a banner by itself. */
export function appStorePage(userAgent: string, appleID: string, androidID: string): AppStorePage | null {
  if (/Android/.test(userAgent)) {
    return { link: `https://play.google.com/store/apps/details?id=${androidID}`, store: 'In Google Play' };
  }
  if (/iPhone|iPad|iPod/.test(userAgent) && !/Version\//.test(userAgent)) {
    return { link: `https://apps.apple.com/us/app/id${appleID}`, store: 'On the App Store' };
  }
  return null;
}
