/*
 * Reads and sends invitations through the loyalty vendor and keeps the vendor's latest list in the
 * user state. Both methods first ask whether the vendor supports referrals, but they treat a no
 * differently.
 */
import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { ProviderError } from '@app/records/provider-error';
import { SendReferrals } from '@app/actions/user.actions';
import { UserContext } from '@app/actions/user-state.model';
import { EMPTY, switchMap, tap, throwError } from 'rxjs';
import { CurrentMember } from './current-member';

/** The friends whom the member has invited to the loyalty program. */
@Injectable({ providedIn: 'root' })
export class Referrals {
  private readonly loyaltyService = inject(LoyaltyService);
  private readonly member = inject(CurrentMember);

  /**
   * Without support this completes with no value, so the state isn't patched and
   * `referralsSupported` keeps what it had.
   */
  load(ctx: UserContext) {
    return this.member
      .ask(this.loyaltyService, (provider, userID) =>
        provider.supportsReferrals() ? provider.getReferrals(userID) : EMPTY,
      )
      .pipe(tap((referrals) => ctx.patchState({ referrals, referralsSupported: true })));
  }

  /** Leaves out friends who were invited before. */
  send(ctx: UserContext, { emails, message }: SendReferrals) {
    return this.member
      .ask(this.loyaltyService, (provider, userID) => {
        // Sending is something the member asked for, so here missing support becomes an error with
        // a message, where loading stays silent.
        if (!provider.supportsReferrals()) {
          return throwError(() => new ProviderError('Our rewards program can’t invite friends yet.'));
        }
        return provider.getReferrals(userID).pipe(
          switchMap((referrals) => {
            // The list is read from the vendor at this moment, not taken from the state, which may
            // be old or not loaded. With ana and ben entered and ana already invited, only ben is
            // left.
            const fresh = emails.filter((email) => !referrals.some((referral) => referral.email === email));
            // If everyone was invited before, nothing is sent, the stream completes without a
            // value and the stored list stays as it is.
            return fresh.length ? provider.sendReferrals(userID, fresh, message) : EMPTY;
          }),
        );
      })
      .pipe(tap((referrals) => ctx.patchState({ referrals })));
  }
}
