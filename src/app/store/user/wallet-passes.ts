/*
 * Gets the data for the phone's wallet by way of the current member. Each method hands `ask` the
 * loyalty service and a callback that receives a provider and a user ID. The two loading methods
 * also patch the answer into the context they are given.
 */
import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { UserContext } from '@app/actions/user-state.model';
import { tap } from 'rxjs';
import { CurrentMember } from './current-member';

/** The loyalty card in the phone's wallet. */
@Injectable({ providedIn: 'root' })
export class WalletPasses {
  private readonly loyaltyService = inject(LoyaltyService);
  private readonly member = inject(CurrentMember);

  /**
   * The state changes only once the returned observable is subscribed to and emits.
   */
  loadApplePass(ctx: UserContext) {
    return this.member
      .ask(this.loyaltyService, (provider, userID) => provider.getApplePassUrl(userID))
      .pipe(tap((applePassbookURL) => ctx.patchState({ applePassbookURL })));
  }

  loadGooglePass(ctx: UserContext) {
    return this.member
      .ask(this.loyaltyService, (provider, userID) => provider.getGooglePassData(userID))
      .pipe(tap((googleWalletData) => ctx.patchState({ googleWalletData })));
  }

  markGooglePassAsSaved(objectCode: string) {
    return this.member.ask(this.loyaltyService, (provider, userID) =>
      provider.markGooglePassAsSaved(userID, objectCode),
    );
  }
}
