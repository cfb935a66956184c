/** Guests of a group order may share a name, and have a number after it that nobody needs to see. */
export function givenName(guestName: string): string {
  return guestName.split(' #')[0];
}
