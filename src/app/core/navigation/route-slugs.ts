/** The segments of each page's address. They must match the route tables. */
export const routeSlugs = {
  home: [],
  locations: ['locations'],
  menu: ['menu'],
  login: ['user', 'login'],
  createAccount: ['user', 'create-account'],
  forgotPassword: ['user', 'forgot-password'],
  welcome: ['welcome'],
  account: ['account'],
  profile: ['profile'],
  incompleteProfile: ['incomplete-profile'],
  inbox: ['profile', 'inbox'],
  previousOrders: ['profile', 'orders'],
  editProfile: ['profile', 'edit'],
  savedCards: ['profile', 'saved-cards'],
  rewards: ['profile', 'rewards'],
  activity: ['profile', 'activity'],
  referAFriend: ['rewards', 'refer-a-friend'],
  referralHistory: ['rewards', 'referral-history'],
  cart: ['cart'],
  checkout: ['checkout', 'details'],
  upsell: ['checkout', 'upsells'],
  confirmation: ['checkout', 'confirmation'],
  error: ['404'],
  privacyPolicy: ['privacy-policy'],
  termsAndConditions: ['terms-and-conditions'],
  more: ['more'],
  browserWrapper: ['browser-wrapper'],
  startGroupOrder: ['group-order', 'start'],
  groupOrderDetails: ['group-order', 'details'],
  updateGroupOrder: ['group-order', 'update'],
  joinGroupOrder: ['group-order', 'join'],
} satisfies Record<string, string[]>;

/**
 * `satisfies` checks the table but keeps its own keys, so this is a union of the page names. With
 * a `Record<string, string[]>` annotation it would be plain `string`, and a misspelt page would
 * compile.
 */
export type PageKey = keyof typeof routeSlugs;

/**
 * Starts with a slash, so the router takes the result as absolute. `pageSlug('confirmation',
 * '4711')` gives `/checkout/confirmation/4711`, and `home`, which has no segments, gives `/`. The
 * values in `rest` are joined as they are, without encoding.
 */
export function pageSlug(page: PageKey, ...rest: string[]): string {
  return `/${[...routeSlugs[page], ...rest].join('/')}`;
}
