/** Where a value's name begins: in an address, or in one that is itself a value, as `returnUrl` is. */
const start = '(?:[?&#]|%3F|%26|%23)';

const secrets = new RegExp(
  `(${start}(?:t|jwt|state|account|[\\w-]*(?:token|code|key|secret|password|cardnumber)[\\w-]*)(?:=|%3D))[^&#\\s"\\\\]+`,
  'gi',
);
const keysToAccounts = new RegExp(
  `${start}(?:t|jwt|code|resetcode|security_token|access_token)(?:=|%3D)`,
  'i',
);

/** Removes everything from the addresses in a text that could be used to sign in or to pay. */
export function withoutTokens(text: string): string {
  return text.replace(/(\/users\/)[^/?#\s"\\]+/g, '$1*').replace(secrets, '$1*');
}

/** Whether anybody who reads this address of the app could get into an account. */
export function opensAccount(address: string): boolean {
  return keysToAccounts.test(address);
}
