/*
 * Reads and changes a member's messages, referrals and wallet passes through the Paytronix API,
 * with card numbers supplied by the session. Which messages were read is kept in the app's
 * preferences and merged in while mapping. Marking or deleting a message ends with a new fetch, so
 * the caller gets the whole inbox back.
 */
import { Injectable, inject } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { GooglePassData } from '@app/records/google-pass-data';
import { InboxMessage } from '@app/records/inbox-message';
import { Referral } from '@app/records/referral';
import { Observable, defer, forkJoin, map, switchMap } from 'rxjs';
import { PaytronixAPIService } from './paytronix-api.service';
import { PaytronixMappingService } from './paytronix-mapping.service';
import { PaytronixReferral } from './paytronix-records';
import { PaytronixSessionService } from './paytronix-session.service';

const readKey = PreferencesKey.PAYTRONIX_READ_NOTIFICATIONS;

/** The program's messages, the friends whom the member invited, and the loyalty card in the phone's wallet. */
@Injectable({ providedIn: 'root' })
export class PaytronixInboxService {
  private readonly api = inject(PaytronixAPIService);
  private readonly mapping = inject(PaytronixMappingService);
  private readonly session = inject(PaytronixSessionService);
  private readonly preferences = inject(PreferencesService);

  /**
   * The messages and the stored ids are fetched side by side; forkJoin takes the promise as well
   * as the observable and emits once both are done. If either fails, there is no inbox.
   */
  readonly getMessages = (): Observable<InboxMessage[]> =>
    this.session.forMember(({ cardNumber }) =>
      forkJoin([
        this.api.getNotificationsForGuestByPrintedCardNumber(cardNumber),
        this.getReadNotificationIds(),
      ]).pipe(
        map(([{ messages }, read]) =>
          (messages ?? []).map((message) => this.mapping.ptxNotificationToInboxMessage(message, read)),
        ),
      ),
    );

  /**
   * defer starts the work on subscription, not on the call. The fetch begins after the write has
   * finished, so it already finds the new id; fetching earlier could show the message as unread.
   */
  readonly markMessageAsRead = (_userID: string | null, messageID: string): Observable<InboxMessage[]> =>
    defer(async () => {
      const read = await this.getReadNotificationIds();
      await this.preferences.set(readKey, JSON.stringify([...read, messageID]));
    }).pipe(switchMap(this.getMessages));

  readonly deleteMessage = (_userID: string | null, messageID: string): Observable<InboxMessage[]> =>
    this.session
      .forMember(({ cardNumber }) =>
        this.api.deleteNotificationForGuestByPrintedCardNumber(cardNumber, messageID),
      )
      .pipe(switchMap(this.getMessages));

  readonly getReferrals = (): Observable<Referral[]> =>
    this.session
      .forMember(({ shownCardNumber }) =>
        this.api.getListOfReferralsForUserByPrintedCardNumber(shownCardNumber),
      )
      .pipe(map(this.toReferrals));

  readonly sendReferrals = (_userID: string | null, emails: string[], message: string) =>
    this.session
      .forMember(({ shownCardNumber }) =>
        this.api.addReferralsByPrintedCardNumber(shownCardNumber, emails, message),
      )
      .pipe(map(this.toReferrals));

  readonly getApplePassUrl = (): Observable<string> =>
    this.session
      .forMember(({ shownCardNumber }) => this.api.retrieveURLtoPassbookPass(shownCardNumber))
      .pipe(map(({ url }) => url));

  readonly getGooglePassData = (): Observable<GooglePassData> =>
    this.session
      .forMember(({ shownCardNumber }) => this.api.generateSaveToAndroidPayJWT(shownCardNumber))
      .pipe(map(({ jwt, theme, size }) => ({ jwt, theme, size, code: '' })));

  /**
   * The content of the answer is dropped: true means just that the call brought an answer instead
   * of an error.
   */
  readonly markGooglePassAsSaved = (_userID: string | null, objectCode: string): Observable<boolean> =>
    this.session
      .forMember(({ shownCardNumber }) =>
        this.api.saveAndroidPayObjectToLoyaltyAccount(shownCardNumber, objectCode),
      )
      .pipe(map(() => true));

  /**
   * An arrow function, so it can be handed to map unbound and still reach this.mapping. A missing
   * list becomes an empty one.
   */
  private readonly toReferrals = ({ userReferrals }: { userReferrals?: PaytronixReferral[] }): Referral[] =>
    userReferrals?.map(this.mapping.ptxUserReferralToReferral) ?? [];

  /**
   * Nothing stored and text that can't be parsed both count as nothing read, so a damaged entry
   * doesn't take the inbox down. The next marked message then writes a new list over it. A failure
   * of the preferences themselves lies outside the try and still rejects.
   */
  private async getReadNotificationIds(): Promise<string[]> {
    const text = await this.preferences.get(readKey);
    try {
      return text ? JSON.parse(text) : [];
    } catch {
      return [];
    }
  }
}
