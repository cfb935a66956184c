/** The answer of the Sign in with Apple prompt. Names and e-mail come with the first sign-in only. */
export interface AppleSignInResponse {
  response: {
    /** Apple's id of the person. */
    user: string | null;
    email: string | null;
    givenName: string | null;
    familyName: string | null;
    identityToken: string;
    authorizationCode: string;
  };
}
