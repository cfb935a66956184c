/*
 * Drives the group order pages in a started app and checks both what the user sees and what the
 * store holds. Helpers prepare members, orders and invitations; answers that are held back or
 * replaced bring about the moments that depend on timing. Several cases initialize the order again
 * or restart the app, to prove that a result outlasts the present state.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { HandoffType } from '@app/records/handoff-type';
import { GetCurrentGroupOrder, InitializeOrder } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { signIn, startGroupOrder, visit } from '@testing/group-pages';
import { holdUp } from '@testing/hold-up';
import { joinAnasOrder } from '@testing/joined-group';
import { addProduct, home, riverside, run, startOrder, unreadBasket } from '@testing/orders';
import { startApp } from '@testing/start-app';

/**
 * Only the test bed is reset. Browser storage is left alone here, so the new app finds what the
 * former one kept, as after a reload of the page.
 */
function reload() {
  TestBed.resetTestingModule();
  return startApp();
}

describe('the pages of a group order', () => {
  // Both modes open the same address; only the return address differs. The x=1 proves that other
  // query parameters survive the detour.
  it.each([
    ['desktop', '/user/login?x=1&returnUrl=group-order%2Fstart'],
    ['tableside', '/user/login?x=1&returnUrl=group-order%2Fdetails'],
  ])('ask a guest to sign in first (%s)', async (mode, login) => {
    sessionStorage.setItem('mode', mode);
    const app = await startApp();
    await app.inject(Router).navigateByUrl('/group-order/start?x=1');
    await vi.waitFor(() => expect(app.inject(Router).url).toBe(login));
  });

  it('let the host change the note while others order', async () => {
    const { app, group } = await startGroupOrder();
    expect(group).toMatchObject({ role: 'owner', groupOrderNote: 'Lunch is on me!' });
    const minutes = (group.groupOrderDeadline.getTime() - Date.now()) / 60_000;
    // A little time has passed since the start: 59.9 minutes left round to 60, 59.4 to 59.
    expect(Math.round(minutes)).toBeOneOf([59, 60]);

    const page = await visit(app, `/group-order/update/${group.groupOrderID}`);
    expect((await page.find<HTMLTextAreaElement>('textarea')).value).toBe('Lunch is on me!');
    await page.type('textarea', 'Hurry!');
    // A friend's dish and a fresh answer reach the store while the host is typing. The refresh
    // must not put the old note back into the field.
    await addProduct(app, 'Garden Burger', 'Ben #12');
    await run(app, new GetCurrentGroupOrder('Ana Lee'));
    expect((await page.find<HTMLTextAreaElement>('textarea')).value).toBe('Hurry!');

    await page.press('90 minutes');
    await page.press('Save Changes');
    await page.isAt(/menu/);
    const { groupOrder, order } = app.store.snapshot.order;
    expect(groupOrder?.groupOrderNote).toBe('Hurry!');
    // The friend's dish is still there, so saving the settings left the basket alone.
    expect(order?.items).toHaveLength(1);
  });

  it('count the time for a group order from its start, by the restaurant’s clock', async () => {
    const app = await startApp();
    await signIn(app);
    await startOrder(app);
    await addProduct(app);
    const page = await visit(app, '/group-order/start');
    await page.press('30 minutes');
    // Read before the clock is changed, so it remains the true time to compare with. Only Date is
    // faked below, which leaves timers and waits running.
    const start = Date.now();
    // This phone is hours slow, which the next answer shows.
    vi.useFakeTimers({ now: start - 5 * 3_600_000, toFake: ['Date'] });
    await run(app, new InitializeOrder(null));
    await page.press('Start Group Order');
    await page.isAt(/details$/);
    const { groupOrderDeadline } = app.store.snapshot.order.groupOrder!;
    // Counted by the phone's clock, the deadline would be five hours early and the difference
    // about -270 instead of 30.
    expect(Math.round((groupOrderDeadline.getTime() - start) / 60_000)).toBeOneOf([29, 30]);
  });

  // The refusal carries a text of its own to show, the lost answer doesn't. Either way the dish
  // must be in the basket right after the failure and again after a fresh start of the order.
  it.each([
    ['the vendor refuses', 'Not today.', { status: 400, body: { num: 200, message: 'Not today.' } }],
    ['the answer is lost', 'Something went wrong', { status: 504 }],
  ])('give the member’s basket back when %s', async (_case, text, answer) => {
    const app = await startApp();
    await signIn(app);
    await startOrder(app);
    await addProduct(app);
    const page = await visit(app, '/group-order/start');
    await page.press('30 minutes');
    // Set up just before the press, so that the request it causes is the one that gets this
    // answer.
    await answerNext({ call: 'PUT .*grouporders', ...answer });
    await page.press('Start Group Order');
    await page.find('[role=alert]', text);
    expect(app.store.snapshot.order.order?.items).toHaveLength(1);

    await run(app, new InitializeOrder(null));
    expect(app.store.snapshot.order.order?.items).toHaveLength(1);
  });

  it('start none before the member’s order is there', async () => {
    const app = await startApp();
    await signIn(app);
    await startOrder(app, { handoffType: HandoffType.delivery, address: home });
    unreadBasket(app);
    // Holds back the reading of the basket, so that the page opens while the member's order is
    // still missing. The pattern ends after the ID, so calls to anything below a basket pass.
    const release = holdUp(/baskets\/[^/]+$/);
    const page = await visit(app, '/group-order/start');
    await page.press('30 minutes');
    const button = await page.find('button', 'Start Group Order');
    expect(button.getAttribute('aria-busy')).toBe('true');
    release();
    // The press has to wait for this, as a busy button wouldn't start anything. The address
    // checked at the end shows that the group took over the restored delivery order, not a new
    // one.
    await vi.waitFor(() => expect(button.getAttribute('aria-busy')).toBeNull());
    button.click();
    await page.isAt(/details$/);
    expect(app.store.snapshot.order.order!.deliveryAddress).toMatchObject({ address1: home.address1 });
  });

  it('leave the host in the group order when another one can’t start', async () => {
    const { app, group } = await startGroupOrder();
    const page = await visit(app, '/group-order/start');
    await page.find('p', 'You are in a group order already');
    await page.press('30 minutes');
    await answerNext({ call: 'PUT .*grouporders', status: 504 });
    await page.press('Start Group Order');
    await page.find('[role=alert]', 'Something went wrong');

    // Reading the order anew shows that the host still belongs to the first group, and that its ID
    // wasn't merely left over in the store.
    await run(app, new InitializeOrder(null));
    expect(app.store.snapshot.order.groupOrder?.groupOrderID).toBe(group.groupOrderID);
  });

  // The friend is a member of the group when they ask for the start page. A group order delivered
  // to its host sends them to the menu first, while one for pickup lets them stay on the page.
  it.each([
    ['is delivered to its host', { handoffType: HandoffType.delivery, address: home }, /^\/menu\/riverside$/],
    ['everybody picks up', {}, /^\/group-order\/start$/],
  ])('let a friend start one apart from a group whose order %s', async (_case, start, address) => {
    const { app, invitation } = await joinAnasOrder(start);
    await run(app, new SignIn('newcomer@example.com', 'sample-password'));
    await run(app, invitation);
    expect(app.store.snapshot.order.groupOrder?.role).toBe('member');
    // The same visit is made in the running app and then in a restarted one. The entries are
    // functions, so the restart doesn't happen before the first visit is over.
    for (const phone of [async () => app, reload]) {
      const page = await visit(await phone(), '/group-order/start');
      await page.isAt(address);
    }
  });

  // Nothing is pressed here: opening the details page in tableside mode, with a location
  // remembered, has to be enough.
  it('start one for a table by themselves, once', async () => {
    const app = await startApp();
    await signIn(app);
    app.inject(ModeService).mode = 'tableside';
    sessionStorage.setItem('tablesidelocation', riverside);
    const page = await visit(app, '/group-order/details');
    await page.find('button', 'Copy Group Link');
    const group = app.store.snapshot.order.groupOrder;
    // The table's deadline has to fall on the full hour or 45 minutes past it, whenever the test
    // runs.
    expect(group?.groupOrderDeadline.getMinutes()).toBeOneOf([45, 0]);
    expect(page.page.textContent).not.toContain('Deadline');

    // Leaving and returning builds the page anew, and its constructor asks for a group order once
    // more.
    await visit(app, '/');
    await (await visit(app, '/group-order/details')).find('button', 'Copy Group Link');
    // A second opening could still be under way when the button appears, so the IDs are compared
    // only after the app has settled.
    await app.settled();
    expect(app.store.snapshot.order.groupOrder?.groupOrderID).toBe(group?.groupOrderID);
  });
});
