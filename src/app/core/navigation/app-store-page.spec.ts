/*
 * Checks which browsers get a store link: Android and Chrome on an iPhone do, Safari on an iPhone
 * and a computer don't.
 */
import { appStorePage } from './app-store-page';

const iPhone =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko)';

it.each([
  [
    'Mozilla/5.0 (Linux; Android 14) Chrome/124.0.0.0 Mobile Safari/537.36',
    'https://play.google.com/store/apps/details?id=kitchen.app',
  ],
  [`${iPhone} CriOS/124.0 Mobile/15E148 Safari/604.1`, 'https://apps.apple.com/us/app/id111'],
  [`${iPhone} Version/17.4 Mobile/15E148 Safari/604.1`, undefined],
  ['Mozilla/5.0 (X11; Linux x86_64) Chrome/124.0.0.0 Safari/537.36', undefined],
])('%s', (userAgent, link) => {
  // The null of a browser without a link becomes undefined here.
  expect(appStorePage(userAgent, '111', 'kitchen.app')?.link).toBe(link);
});
