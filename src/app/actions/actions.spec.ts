/*
 * Gathers the action classes of all these modules and compares their `type` strings. NGXS picks
 * handlers by that string, so two classes sharing one would set off each other's handlers.
 */
import * as app from './app.actions';
import * as checkout from './checkout.actions';
import * as giftCardOrder from './gift-card-order.actions';
import * as location from './location.actions';
import * as menu from './menu.actions';
import * as order from './order.actions';
import * as user from './user.actions';

it('gives every action a type of its own, so that it reaches one handler only', () => {
  const actions = [app, checkout, giftCardOrder, location, menu, order, user].flatMap((each) =>
    Object.values<{ type: string }>(each),
  );
  const types = actions.map(({ type }) => type);
  // Keeps the repeats only: in a, b, a the last has index 2 but is first found at 0. A failure
  // thus names the types concerned.
  expect(types.filter((type, index) => types.indexOf(type) !== index)).toEqual([]);
});
