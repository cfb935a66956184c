/** Removes everything from the addresses in a text that could be used to sign in. */
export function withoutTokens(text: string): string {
  return text
    .replace(/(\/users\/)[^/?#\s"\\]+/g, '$1*')
    .replace(/([?&#][\w-]*(?:token|code|key|secret|password)[\w-]*=)[^&#\s"\\]+/gi, '$1*');
}
