import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { SetMenu } from '@app/actions/menu.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { addProduct, run } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { TablesideMainComponent } from './tableside-main.component';

const path = '/?mode=tableside&location=101&tablenumber=5';

/** This brand's tables have none otherwise. */
async function startWithAccounts() {
  const data = brinworth.collections.vendor_setup;
  await answerNext({ call: 'tableside_vendor_setup', status: 200, body: { data } });
  return startApp({ path });
}

/** Opens the start page. */
function open(app: TestApp) {
  const fixture = TestBed.createComponent(TablesideMainComponent);
  const page: HTMLElement = fixture.nativeElement;
  const name = () => page.querySelector<HTMLInputElement>('#guestName')!;
  const start = async (guestName: string, isGroup = false) => {
    await fixture.whenStable();
    name().value = guestName;
    name().dispatchEvent(new Event('input'));
    if (isGroup) {
      await vi.waitFor(() => page.querySelector<HTMLElement>('#customCheck1')!.click());
    }
    page.querySelector<HTMLElement>('#startOrderBtn')!.click();
    await app.settled();
  };
  fixture.autoDetectChanges();
  return { fixture, page, name, start };
}

const isAt = (app: TestApp, url: RegExp) => vi.waitFor(() => expect(app.inject(Router).url).toMatch(url));

it('keeps the order of a guest who comes back, and begins another one for the next guest', async () => {
  const app = await startApp({ path });
  const basket = () => app.store.snapshot.order.order!;
  await open(app).start('Ada');
  await isAt(app, /^\/menu\/101/);
  await run(app, new SetMenu('101', HandoffType.dineIn));
  await addProduct(app);
  const { orderID } = basket();

  const again = open(app);
  expect(again.name().value).toBe('Ada');
  expect(again.page.querySelector('#customCheck1'), 'nobody here can host a group order').toBeNull();
  await again.start('Ada');
  expect(basket()).toMatchObject({ orderID, items: [{}] });

  await open(app).start('Bo');
  expect(basket().orderID).not.toBe(orderID);
  expect(basket().items).toEqual([]);

  sessionStorage.setItem('previousOrder', '{}');
  expect(open(app).name().value).toBe('');
});

it('leaves a guest alone who has gone elsewhere while the order began', async () => {
  const app = await startApp({ path });
  const release = holdUp(/baskets\/create/);
  const { fixture, start } = open(app);
  const started = start('Ada');
  await vi.waitFor(() => expect(fixture.nativeElement.querySelector('[aria-busy]')).not.toBeNull());
  const { url } = app.inject(Router);
  fixture.destroy();
  release();
  await started;
  expect(app.inject(Router).url).toBe(url);
});

it('has a basket for the group order that it leads to', async () => {
  const app = await startWithAccounts();
  await open(app).start('Ada', true);
  await isAt(app, /group-order/);
  expect(app.store.snapshot.order.order!.location.locationID).toBe('101');
});

it.each([
  ['signs out who has signed in at the table', true],
  ['keeps who came signed in, with a phone of their own', false],
])('%s', async (_, isAtTable) => {
  const app = await startWithAccounts();
  const signIn = () => run(app, new SignIn('ana@example.com', 'sample-password'));
  if (!isAtTable) await signIn();
  const { name } = open(app);
  if (isAtTable) await signIn();
  await vi.waitFor(() => expect(name().value).toMatch(/^Ana \w+$/));

  await app.inject(TableGuestService).leave();
  expect(app.store.snapshot.user.user!.isGuest).toBe(isAtTable);
  expect(app.inject(TableGuestService).name).toBe('');

  await run(app, new LogOut());
  expect(name().value).toBe('');
});
