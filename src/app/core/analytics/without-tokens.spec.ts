import { withoutTokens } from './without-tokens';

it.each([
  ['/locations?switchTo=pickup#menu', '/locations?switchTo=pickup#menu'],
  ['/user/login?code=a1b2&returnUrl=%2Fprofile', '/user/login?code=*&returnUrl=%2Fprofile'],
  ['/?rwg_token=a1b2#access_token=c3', '/?rwg_token=*#access_token=*'],
  ['500 at /vendor/olo/users/a1b2/contactdetails', '500 at /vendor/olo/users/*/contactdetails'],
  ['{"url":"/olo/users/a1b2","query":"?token=c3"}', '{"url":"/olo/users/*","query":"?token=*"}'],
])('%s', (text, expected) => {
  expect(withoutTokens(text)).toBe(expected);
});
