/*
 * Covers the member's area from its frame down to its links: leaving it at sign-out, the links
 * offered at a table, the points of a brand without tiers, and the change of layout when a tablet
 * is turned. Each test starts an app of its own, and answers that differ from the sample data are
 * queued before the step that requests them.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { PlatformService } from '@app/core/platform/platform.service';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { AccountPageComponent } from './account-page.component';
import { MobileProfileComponent } from './mobile-profile.component';
import { ProfileDashboardComponent } from './profile-dashboard.component';

it('leaves nothing of a member on the screen', async () => {
  const app = await startApp({ path: '/profile' });
  await run(app, new SignIn('ana+shell@example.com', 'sample-password'));
  const router = app.inject(Router);
  await router.navigateByUrl('/profile');
  // Creating the frame is enough, because its constructor subscribes to the change that leads away
  // from the page.
  TestBed.createComponent(ProfileDashboardComponent);

  // An answer without a status makes the request fail, so the first sign-out is rejected and the
  // member stays on the page. The second one goes through and leads to the locations.
  await answerNext({ call: 'DELETE .*/users/' });
  await expect(run(app, new LogOut())).rejects.toBeDefined();
  expect(router.url).toBe('/profile');
  await run(app, new LogOut());
  await vi.waitFor(() => expect(router.url).toBe('/locations'));
});

it('leads to no page that tables lack', async () => {
  const app = await startApp({ brand: 'solmasa', path: '/?mode=tableside&location=301&tablenumber=5' });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  const fixture = TestBed.createComponent(MobileProfileComponent);
  const page: HTMLElement = fixture.nativeElement;
  // Messages, activity and rewards could each bring links with them, so the list is read only
  // after they have arrived.
  await vi.waitFor(() => {
    expect(app.store.snapshot.user).toMatchObject({
      inboxMessages: expect.anything(),
      activity: expect.anything(),
    });
    expect(page.querySelectorAll('app-reward-card').length).toBeGreaterThan(0);
  });
  await fixture.whenStable();
  const links = [...page.querySelectorAll('a')].map(({ pathname }) => pathname);
  // Compares the complete list in page order, so one link too many fails the test.
  expect(links).toEqual(['/profile', '/profile/edit', '/rewards/balance-reload']);
});

it('tells the points where the brand has no tiers', async () => {
  const [settings] = solmasa.collections.paytronix_configuration;
  // Only the tiers are taken away. The other settings stay, so the change in what is shown comes
  // from them alone.
  const data = { ...settings, loyalty_tiers: null };
  await answerNext({ call: 'paytronix_configuration', status: 200, body: { data } });
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SignIn('ana+tiers@example.com', 'sample-password'));
  const page: HTMLElement = TestBed.createComponent(MobileProfileComponent).nativeElement;
  await vi.waitFor(() => expect(page.textContent).toContain('337 points'));
});

it('links to the member’s other pages on a tablet, which the phone app turns while the page is open', async () => {
  await startApp({
    brand: 'solmasa',
    providers: [{ provide: PlatformService, useValue: { name: 'ios', isNative: true } }],
  });
  const page: HTMLElement = TestBed.createComponent(AccountPageComponent).nativeElement;
  const links = () => [...page.querySelectorAll('a')].map(({ pathname }) => pathname);
  // At 1180 pixels the page lists the member's other pages, among them these three; at 820 only
  // the link to the profile is left. Both widths are tried on the same instance, as turning a
  // device doesn't create the page anew.
  for (const [width, expected] of [
    [1180, expect.arrayContaining(['/profile/edit', '/profile/saved-cards', '/profile/orders'])],
    [820, ['/profile']],
  ] as const) {
    window.innerWidth = width;
    // Assigning innerWidth tells nobody, so the event has to be sent by hand.
    window.dispatchEvent(new Event('resize'));
    await vi.waitFor(() => expect(links()).toEqual(expected));
  }
  // The window outlives the test, so the width is set back for whatever runs next.
  window.innerWidth = 1024;
});
