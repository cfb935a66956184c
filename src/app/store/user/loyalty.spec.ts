/*
 * Runs the whole app against a made-up loyalty program and checks what ends up in the user state.
 * Each test signs in through the real action, waits until the app has settled, then dispatches
 * further actions and compares the snapshot. The program answers from fixed values, chosen so that
 * filtering, merging and late answers become visible in the results.
 */
import { Injectable } from '@angular/core';
import { vendors } from '@app/integrations/vendors';
import { HistoryEvent } from '@app/records/history-event';
import { LoyaltyProviderType } from '@app/records/loyalty-provider-type';
import { Provider } from '@app/records/providers/provider-keys';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { SSOLogin } from '@app/records/sso-login';
import { VendorProvider } from '@app/integrations/vendor-provider';
import {
  DeleteMessage,
  LogOut,
  MarkMessageAsRead,
  PurchaseReward,
  SendReferrals,
  SetRewards,
  SignIn,
} from '@app/actions/user.actions';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { BehaviorSubject, delay, of } from 'rxjs';

const member = { userID: 'mia', isGuest: false };

/** A loyalty program with one member, whose orders go to Olo. */
@Injectable({ providedIn: 'root' })
class LoyaltyProgram extends VendorProvider implements Provider {
  readonly key = 'paytronix';
  readonly usesLinkedAccount = true;
  /**
   * Holds the latest sign-in and replays it to new subscribers. It starts as null, so
   * getLoggedInUserInfo answers null until logIn has run, and again after logOut.
   */
  private readonly signIns = new BehaviorSubject<SSOLogin | null>(null);

  getSSOLoginSubject = () => this.signIns;
  getAuthToken = () => of({ access_token: 'mia.1' });
  getOloSSOToken = (token: string) => of({ access_token: `${token}.for-olo` });
  logIn = () => {
    this.signIns.next({ provider: LoyaltyProviderType.paytronix, token: 'mia.1' });
    return of('mia.1');
  };
  getUserInfo = () => of(member);
  getLoggedInUserInfo = () => of(this.signIns.value && member);
  logOut = () => {
    this.signIns.next(null);
    return of(null);
  };
  registerApp = () => of(true);

  getPointsBalance = () => of({ points: 70 });
  getOffers = () => of([]);
  /**
   * Two events, of which the state should keep only the redemption, as "Register" is a hidden
   * type.
   */
  getLoyaltyActivity = () => of([{ type: 'Register' }, { type: 'Redemption' }] as HistoryEvent[]);
  getMessages = (userID: string) => of([{ messageID: `for ${userID}` }]);
  /**
   * Answers 50 ms late and still lists message 1, so it arrives after the answer to the deletion.
   */
  markMessageAsRead = () => of([{ messageID: '1' }, { messageID: '2' }]).pipe(delay(50));
  deleteMessage = () => of([{ messageID: '2' }]);
  /**
   * This reward and the one below describe the same thing with the ids "7" and 7. The test expects
   * them to be joined, with the name taken from the loyalty program's own list.
   */
  getRewards = (oloToken: string) => of([{ externalRef: '7', name: 'Taco', membershipID: oloToken }]);
  getAvailableLoyaltyRewards = () => of([{ externalReferenceID: 7, name: 'Taco on us' }]);
  supportsReferrals = () => true;
  getReferrals = () => of([{ email: 'bo@example.com' }]);
  sendReferrals = (_: string, emails: string[]) => of(emails.map((email) => ({ email })));
}

describe('a member of a loyalty program', () => {
  async function signIn() {
    // The replacement has to be in place before the app starts, so that this class is loaded as
    // the vendor's provider.
    vi.spyOn(vendors.find('paytronix')!, 'load').mockResolvedValue(LoyaltyProgram);
    const app = await startApp({ brand: 'solmasa' });
    await run(app, new SignIn('mia@example.com', ''));
    await app.settled();
    return { ...app, user: () => app.store.snapshot.user };
  }

  it('finds what the program holds, and has an account to order with', async () => {
    const app = await signIn();
    expect(app.user()).toMatchObject({
      activity: [{ type: 'Redemption' }],
      inboxMessages: [{ messageID: 'for mia' }],
      referrals: [{ email: 'bo@example.com' }],
      pastOrders: [],
      savedCards: [],
    });

    await run(app, new SetRewards('mia', '201'));
    expect(app.user().rewards).toMatchObject([{ externalRef: '7', name: 'Taco on us' }]);
    await run(app, new LogOut());
    expect(app.user()).toMatchObject({ rewards: null, inboxMessages: null, referrals: [] });
  });

  it('never sees a deleted message again, though an older answer comes late', async () => {
    const app = await signIn();
    // Both actions start together. Without the guard in Inbox, the late answer to the first would
    // put message 1 back.
    await Promise.all([run(app, new MarkMessageAsRead('1')), run(app, new DeleteMessage('1'))]);
    expect(app.user().inboxMessages).toEqual([{ messageID: '2' }]);
  });

  it('invites nobody twice', async () => {
    const app = await signIn();
    await run(app, new SendReferrals(['bo@example.com'], ''));
    expect(app.user().referrals).toEqual([{ email: 'bo@example.com' }]);
    // The program echoes just the addresses it receives, so a list without the first one proves
    // that it wasn't sent again.
    await run(app, new SendReferrals(['bo@example.com', 'cy@example.com'], ''));
    expect(app.user().referrals).toEqual([{ email: 'cy@example.com' }]);
  });

  it('is told when a reward could not be bought', async () => {
    const app = await signIn();
    await expect(run(app, new PurchaseReward({} as PurchaseableReward))).rejects.toThrow(
      'Purchase Unsuccessful',
    );
  });
});
