/*
 * Follows one device through several sign-ins and checks who sees which recent places. The list is
 * created once and stays alive, so each step also proves that it reacts to a changed user or
 * changed entries.
 */
import { TestBed } from '@angular/core/testing';
import { UserLocationService } from '@app/core/geo/user-location.service';
import { SetUserSavedAddress } from '@app/actions/location.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { findRestaurant } from '@testing/order-starts';
import { home, run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { OrderTypeListComponent } from './order-type-list.component';

it('shows where a member had food delivered to nobody else, and again after the next sign-in', async () => {
  const app = await startApp();
  const places = app.inject(UserLocationService);
  const riverside = findRestaurant(app, 'riverside');
  const signIn = async (email: string) => {
    await run(app, new SignIn(email, 'sample-password'));
    await app.settled();
  };
  const list: HTMLElement = TestBed.createComponent(OrderTypeListComponent).nativeElement;
  // The paragraph for an empty list counts as an entry, too. The texts must match in number and
  // order, so an entry that shows up unasked fails the check.
  const shows = (...entries: string[]) =>
    vi.waitFor(() => {
      const texts = [...list.querySelectorAll('li, p')].map(({ textContent }) => textContent);
      expect(texts).toEqual(entries.map((entry) => expect.stringContaining(entry)));
    });

  await signIn('ana@example.com');
  places.storeSavedAddress(home, 'delivery', riverside);
  // Older entries don't name the member.
  const [anas] = places.getSavedAddresses();
  // Has another street than Ana's own entry, so that the two can be told apart in the list.
  const older = { ...anas, member: undefined, address: { ...home, address1: '9 Elm Street' } };
  await run(app, new SetUserSavedAddress([anas, older]));
  await shows(home.address1, '9 Elm Street');

  await run(app, new LogOut());
  await shows('You have no recent locations.');
  // Nobody is signed in now, so both deliveries stay hidden while the pickup, which gives away no
  // address, is listed.
  await run(app, new SetUserSavedAddress([anas, older, { ...anas, orderType: 'pickup' }]));
  await shows(riverside.name);
  // The newcomer gets the entry without a member, as any signed-in member does, but not the one
  // that names Ana.
  await signIn('newcomer@example.com');
  await shows('9 Elm Street', riverside.name);
  await run(app, new LogOut());
  await signIn('ana@example.com');
  await shows(home.address1, '9 Elm Street', riverside.name);
});
