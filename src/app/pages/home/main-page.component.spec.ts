/*
 * Checks what the phone app shows as its home page. Members are sent on to `/welcome`, unless the
 * brand's own page is shown in the app, and guests see links whose wording depends on the brand.
 * The tests provide a platform that reports native Android, because web sites don't send members
 * on.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PlatformService } from '@app/core/platform/platform.service';
import { SignIn } from '@app/actions/user.actions';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { MainPageComponent } from './main-page.component';
import { MobileMainComponent } from './mobile-main.component';

// The width belongs to the global window and would otherwise carry over into the next test.
afterEach(() => (window.innerWidth = 1024));

it.each([
  ['a phone', 390],
  ['a tablet held sideways', 1180],
])(
  'gives its place on %s to the page that greets members, so that Back can leave the app',
  async (_, width) => {
    // This comes before the start of the app, so that code which reads the width while starting
    // already gets this one.
    window.innerWidth = width;
    const app = await startApp({
      providers: [{ provide: PlatformService, useValue: { name: 'android', isNative: true } }],
    });
    const router = app.inject(Router);
    await run(app, new SignIn('ana@example.com', 'sample-password'));
    await app.settled();
    // The length is taken after the sign-in has settled. A pushed page would raise it by one,
    // while a replaced one leaves it as it is.
    const { length } = history;
    const navigate = vi.spyOn(router, 'navigateByUrl');

    await TestBed.createComponent(MainPageComponent).whenStable();

    await vi.waitFor(() => expect(router.url).toBe('/welcome'));
    expect(history).toHaveLength(length);
    // A second navigation would mean that the two pages send the member back and forth.
    expect(navigate).toHaveBeenCalledOnce();
  },
);

it.each([
  ['brinworth', ['Join Now', 'Sign In']],
  ['brinworth-novadine', ['Join Now to Earn Rewards', 'Sign In to Earn Rewards']],
])('tells guests of the phone app at %s what an account is for', async (brand, expected) => {
  const providers = [{ provide: PlatformService, useValue: { name: 'android', isNative: true } }];
  await startApp({ brand, providers });
  const page: HTMLElement = TestBed.createComponent(MobileMainComponent).nativeElement;
  await vi.waitFor(() =>
    expect([...page.querySelectorAll('#home > a')].map((link) => link.textContent)).toEqual(expected),
  );
});

it('keeps members of the phone app on the home page that the brand has written', async () => {
  const app = await startApp({
    brand: 'solmasa',
    providers: [{ provide: PlatformService, useValue: { name: 'android', isNative: true } }],
  });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  const navigate = vi.spyOn(app.inject(Router), 'navigateByUrl');
  const fixture = TestBed.createComponent(MainPageComponent);
  // The brand's text has to be there first. Before that, the check below would pass simply because
  // nothing had happened yet.
  await vi.waitFor(() => expect(fixture.nativeElement.textContent).toContain('Masa'));
  expect(navigate).not.toHaveBeenCalled();
});
