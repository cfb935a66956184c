/**
 * The answer of a guard that has sent the guest to another page: `refuse(navigation.navigateToHomePage())`.
 */
export function refuse(_elsewhere: Promise<boolean>): false {
  return false;
}
