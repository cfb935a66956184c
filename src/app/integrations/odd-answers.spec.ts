/*
 * Checks what reads do with answers that have status 200 but not the expected content. Two tables
 * pair a backend call with a provider method that depends on it. For each row a test starts the
 * app, queues two odd answers for the call and reads three times: the first two reads meet the
 * queued answers, and the third has to succeed, which shows that nothing odd was kept.
 */
import { DirectusService } from '@app/core/cms/directus.service';
import { HandoffType } from '@app/records/handoff-type';
import { SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { Observable, firstValueFrom, map } from 'rxjs';
import { OloProviderService } from './olo/olo-provider.service';
import { PaytronixAPIService } from './paytronix/paytronix-api.service';
import { PaytronixProviderService } from './paytronix/paytronix-provider.service';
import { PersonicaProviderService } from './personica/personica-provider.service';
import { PunchhOloProviderService } from './punchh-olo/punchh-olo-provider.service';

const { pickup } = HandoffType;
const olo = (app: TestApp) => app.inject(OloProviderService);

const reads: [string, string, (app: TestApp) => Observable<unknown>][] = [
  ['menu', 'restaurants/102/menu', (app) => olo(app).getMenuByHandoffType('102', pickup)],
  ['CMS record', 'items/brochure_content', (app) => app.inject(DirectusService).getBrochureContent()],
];

// With status 200 the reads can't fail for the status alone, so it has to be the content that they
// refuse, be it an empty object or one with just a message.
it.each(reads)('neither uses nor remembers an odd answer to a %s', async (_subject, call, read) => {
  const app = await startApp();
  await answerNext({ call, status: 200, body: {} });
  await answerNext({ call, status: 200, body: { message: 'Out of order' } });

  await expect(firstValueFrom(read(app))).rejects.toThrow();
  await expect(firstValueFrom(read(app))).rejects.toThrow();
  expect(await firstValueFrom(read(app))).toBeTruthy();
});

/**
 * The type admits null, but the test compares with an empty array, so a read that turned a missing
 * list into null would fail.
 */
type ListRead = (app: TestApp) => Observable<unknown[] | null>;

const getOptions: ListRead = (app) =>
  olo(app)
    .getProduct('102', pickup, null, null, '1101')
    .pipe(map(({ optionGroups }) => optionGroups));
const paytronix = (app: TestApp) => app.inject(PaytronixProviderService);
const getNear: ListRead = (app) => olo(app).getLocationsNear(39.96, -83.01, 20, 10);
/**
 * The ways to pay come with a started order, so each of these reads starts one.
 */
const getWaysToPay: ListRead = (app) =>
  olo(app)
    .startOrder(null, '101', pickup)
    .pipe(map(({ supportedPaymentTypes }) => supportedPaymentTypes!));
const getInbox: ListRead = (app) => app.inject(PunchhOloProviderService).getMessages();
const getCoupons: ListRead = (app) => app.inject(PersonicaProviderService).getRewards();
const getCheckIns: ListRead = (app) => app.inject(PaytronixAPIService).getNearbyLocations(29.4, -98.5, 9, 9);

const lists: [string, string, string, ListRead][] = [
  ["a dish's options", 'brinworth', 'modifiers', getOptions],
  ['restaurants nearby', 'brinworth', 'restaurants/near', getNear],
  ['ways to pay', 'brinworth', 'billingschemes', getWaysToPay],
  ['rewards', 'solmasa', 'qualifyingrewards', (app) => olo(app).getRewards(null, '301')],
  ['points', 'solmasa', 'transactionHistory', (app) => paytronix(app).getLoyaltyActivity()],
  ['messages', 'solmasa', 'myMessages', (app) => paytronix(app).getMessages()],
  ['friends', 'solmasa', 'referralsBy', (app) => paytronix(app).getReferrals()],
  ['places to check in', 'solmasa', 'nearbyLocations', getCheckIns],
  ["Punchh's messages", 'solmasa-punchh', 'users/balance', getInbox],
  ["Personica's rewards", 'solmasa-personica', 'OfferRewardInfo', getCoupons],
];

it.each(lists)(
  'reads a list of %s that was left out as empty, but only once',
  async (...[, brand, call, read]) => {
    const app = await startApp({ brand });
    // The rows for brinworth are read as a guest, the others as a signed-in member.
    if (brand !== 'brinworth') await run(app, new SignIn('ana@example.com', 'sample-password'));
    // Answers are queued only once the app has settled, so that start-up and sign-in are not what
    // uses them up.
    await app.settled();
    await answerNext({ call, status: 200, body: {} });
    await answerNext({ call, status: 200, body: { result: 'failure', errorCode: 'down' } });

    expect(await firstValueFrom(read(app))).toEqual([]);
    // Only `Date` is faked: the first answer now looks ten seconds old, while real timers keep
    // running for the requests.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 10_000 });
    // Here the list is missing too, but the body reports a failure, so an empty list would hide
    // it.
    await expect(firstValueFrom(read(app))).rejects.toThrow();
    expect(await firstValueFrom(read(app))).not.toEqual([]);
  },
);
