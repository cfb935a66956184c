/** An address, or a text with addresses in it, without what could sign someone in. */
export function withoutTokens(text: string): string {
  return text
    .replace(/(\/users\/)[^/?#\s"\\]+/g, '$1*')
    .replace(/([?&#][\w-]*(?:token|code|key|secret|password)[\w-]*=)[^&#\s"\\]+/gi, '$1*');
}
