/** The site of this maker signs nobody in by an address. */
const withoutSignIn = 'corvella';

/** `site` is host and path. With the loyalty vendor's token, the site opens with the member signed in. */
export function hostedSiteAddress(site: string, userProvider: string, accessToken: string | null): string {
  const signIn =
    accessToken && !site.includes(withoutSignIn)
      ? `/login/${userProvider}/${encodeURIComponent(accessToken)}`
      : '';
  return `https://${site}${signIn}?next=/`;
}
