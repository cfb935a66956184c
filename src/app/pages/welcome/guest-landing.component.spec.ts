/*
 * Starts the whole app against a sample brand, with one setting replaced, and checks which buttons
 * and links each landing layout offers. `openPage` does the set-up and hands back the page's
 * element with its visible names. The table covers layouts and membership, and the last test signs
 * out on an open page.
 */
import { TestBed } from '@angular/core/testing';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { settings } from '@sample-backend/brands/solmasa/settings';
import { GuestLandingPageComponent } from './guest-landing.component';

/**
 * The answer for `main_settings` has to be queued before `startApp`, so that the app starts with
 * the chosen layout. `names` is a snapshot, whereas `getNames` reads the page anew. Buttons and
 * links without text, such as bare pictures, are dropped.
 */
async function openPage(mobile_app_layout: string, isMember: boolean) {
  const data = { ...settings.main_settings, mobile_app_layout };
  await answerNext({ call: 'main_settings', status: 200, body: { data } });
  const app = await startApp({ brand: 'solmasa' });
  if (isMember) await run(app, new SignIn('ana+welcome@example.com', 'sample-password'));
  const page = TestBed.createComponent(GuestLandingPageComponent);
  await app.settled();
  await page.whenStable();
  const element: HTMLElement = page.nativeElement;
  const getNames = () =>
    Array.from(element.querySelectorAll('button, a'), (each) => each.textContent.trim()).filter(Boolean);
  return { app, element, getNames, names: getNames() };
}

it.each([
  ['classic', false, ['Order Now', 'Create Account', 'Sign In']],
  [
    'classic',
    true,
    ['The more you eat in a year, the hotter it gets. Program Details', 'Order Now', 'View Past Orders'],
  ],
  ['improved', true, ['Order Now', 'Program Details', 'Reward Balances']],
  ['', false, ['Order Now', 'Create Account', 'Sign In']],
])('in the %s layout, to a member: %s, offers %j', async (layout, isMember, offers) => {
  const { element, names } = await openPage(layout, isMember);
  // Compares only as many names as the row lists, so further links below don't matter.
  expect(names.slice(0, offers.length)).toEqual(offers);
  for (const picture of element.querySelectorAll('app-promotion-card img')) {
    expect(picture.getAttribute('src')).toMatch(/svg$/);
  }
  if (layout === 'improved') expect(element.querySelector('strong')!.textContent).toMatch(/^\d+$/);
});

it('offers to sign in again after a sign-out', async () => {
  const { app, getNames } = await openPage('classic', true);
  await run(app, new LogOut());
  // Polls because the page renders again some time after the sign-out.
  await vi.waitFor(() => expect(getNames().slice(-2)).toEqual(['Create Account', 'Sign In']));
  expect(getNames()).not.toContain('View Past Orders');
});
