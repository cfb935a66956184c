/** Says no to a page once the guest is on the way to another one. */
export function refuse(_elsewhere: Promise<boolean>): false {
  return false;
}
