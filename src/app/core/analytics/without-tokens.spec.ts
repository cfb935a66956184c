/*
 * Each row pairs a text with what `withoutTokens` must make of it: secret values become `*`, while
 * other parameters and the surrounding text stay as they are.
 */
import { withoutTokens } from './without-tokens';

// `oauth` and `time` are kept although they look similar, because a name has to match all the way
// from its `?`, `&` or `#` to the `=`.
it.each([
  ['/locations?switchTo=pickup#menu', '/locations?switchTo=pickup#menu'],
  ['/user/login?code=a1b2&returnUrl=%2Fprofile', '/user/login?code=*&returnUrl=%2Fprofile'],
  ['/?rwg_token=a1b2#access_token=c3', '/?rwg_token=*#access_token=*'],
  ['/user/reset-password?t=a1b2', '/user/reset-password?t=*'],
  ['/?code=a1&jwt=b2.c3&state=d4&oauth=true', '/?code=*&jwt=*&state=*&oauth=true'],
  [
    '/user/login?returnUrl=%2F%3Fsecurity_token%3Da1&group=2',
    '/user/login?returnUrl=%2F%3Fsecurity_token%3D*&group=2',
  ],
  ['500 at /vendor/olo/users/a1b2/contactdetails', '500 at /vendor/olo/users/*/contactdetails'],
  ['{"url":"/olo/users/a1b2","query":"?token=c3"}', '{"url":"/olo/users/*","query":"?token=*"}'],
  ['/messages.json?merchantId=7&printedCardNumber=6000', '/messages.json?merchantId=7&printedCardNumber=*'],
  ['/checkin?account=%7B%22printedCardNumber%22%3A%226000%22%7D&time=5', '/checkin?account=*&time=5'],
])('%s', (text, expected) => {
  expect(withoutTokens(text)).toBe(expected);
});
