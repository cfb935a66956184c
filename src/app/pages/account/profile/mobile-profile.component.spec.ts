/*
 * Checks that a skeleton stands where the points will appear while they are being read, and that
 * it goes away when they arrive, when reading fails, or when no points are to be expected. The
 * requests are delayed or refused before the page is created, since opening it is what asks for
 * the points.
 */
import { TestBed } from '@angular/core/testing';
import { SignIn } from '@app/actions/user.actions';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { Store } from '@ngxs/store';
import { MobileProfileComponent } from './mobile-profile.component';

// Each row holds a brand, a part of the address from which its points are read, and a text that
// shows only with the points.
describe.each([
  ['solmasa', 'accountInformationById', 'Unlocked'],
  ['solmasa-punchh', 'checkins/balance', 'You have'],
])('the points at %s', (brand, call, text) => {
  /** A member whose points haven't been read yet. */
  async function signIn() {
    const app = await startApp({ brand });
    await run(app, new SignIn('ana+place@example.com', 'sample-password'));
    await app.settled();
    const store = app.inject(Store);
    // Signing in may have read the points already, so they are taken out again. reset() replaces
    // the whole state, which is why the other slices are carried over.
    const { user, ...others } = store.snapshot();
    store.reset({ ...others, user: { ...user, rewardPoints: null, hasReadPoints: false } });
    return app;
  }

  function openPage() {
    const fixture = TestBed.createComponent(MobileProfileComponent);
    fixture.autoDetectChanges();
    const page: HTMLElement = fixture.nativeElement;
    // Finds a skeleton right after the header, or directly inside the element that follows it.
    return { page, place: () => page.querySelector('header + .ov-skeleton, header + * > .ov-skeleton') };
  }

  it('have their place kept until they are read', async () => {
    await signIn();
    const release = holdUp(new RegExp(call));
    const { page, place } = openPage();
    await vi.waitFor(() => expect(place()).not.toBeNull());
    release();
    await vi.waitFor(() => expect(page.textContent).toContain(text));
    expect(place()).toBeNull();
  });

  it("leave no gap if they can't be read", async () => {
    const app = await signIn();
    // Refuses up to nine requests, so that repeated attempts don't get the points after all.
    await answerNext({ call, count: 9 });
    const { page, place } = openPage();
    // The place has to be seen first. Otherwise the later check for its absence could pass before
    // it was ever drawn.
    await vi.waitFor(() => expect(place()).not.toBeNull());
    await app.settled();
    await vi.waitFor(() => expect(place()).toBeNull());
    expect(page.textContent).not.toContain(text);
  });
});

it('keeps no place for points at a brand that names no loyalty vendor', async () => {
  const data = { ...solmasa.collections.vendor_setup, loyalty_provider: undefined };
  await answerNext({ call: 'vendor_setup', status: 200, body: { data } });
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SignIn('ana+place@example.com', 'sample-password'));
  await app.settled();
  const { nativeElement: page } = TestBed.createComponent(MobileProfileComponent);
  // An empty page has no skeleton either, so the test waits for the header before it looks.
  await vi.waitFor(() => expect(page.querySelector('header')).not.toBeNull());
  expect(page.querySelector('header + .ov-skeleton, header + * > .ov-skeleton')).toBeNull();
});
