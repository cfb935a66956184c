/**
 * If guests of a group order share a name, a number is added to it. This removes the number for the screen.
 */
export function givenName(guestName: string): string {
  return guestName.split(' #')[0];
}
