/** What a guard answers that has sent the guest elsewhere: `refuse(navigation.navigateToHomePage())`. */
export function refuse(_elsewhere: Promise<boolean>): false {
  return false;
}
