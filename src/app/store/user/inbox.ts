/*
 * Reads the member's messages, marks them as read and deletes them. All three requests take the
 * same way: the current member asks the loyalty provider, and the list that comes back replaces
 * inboxMessages in the user state.
 */
import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { InboxMessage } from '@app/records/inbox-message';
import { LoyaltyProvider } from '@app/records/providers/loyalty-provider';
import { UserContext } from '@app/actions/user-state.model';
import { EMPTY, Observable, tap } from 'rxjs';
import { CurrentMember } from './current-member';
import { newestAnswer } from './newest-answer';

/** The loyalty program's messages. The vendor answers every change with the whole list. */
@Injectable({ providedIn: 'root' })
export class Inbox {
  private readonly loyaltyService = inject(LoyaltyService);
  private readonly member = inject(CurrentMember);
  /**
   * Shared by all three requests, so that a slow answer to one can't bring back a message that a
   * later one has deleted.
   */
  private readonly newest = newestAnswer<InboxMessage[]>();

  load(ctx: UserContext) {
    // Without getMessages the request completes with no answer, and inboxMessages stays as it was.
    return this.show(ctx, (provider, userID) => provider.getMessages?.(userID) ?? EMPTY);
  }

  markAsRead(ctx: UserContext, messageID: string) {
    return this.show(ctx, (provider, userID) => provider.markMessageAsRead(userID, messageID));
  }

  delete(ctx: UserContext, messageID: string) {
    return this.show(ctx, (provider, userID) => provider.deleteMessage(userID, messageID));
  }

  private show(
    ctx: UserContext,
    request: (provider: LoyaltyProvider, userID: string | null) => Observable<InboxMessage[]>,
  ) {
    return this.member.ask(this.loyaltyService, request).pipe(
      this.newest,
      tap((inboxMessages) => ctx.patchState({ inboxMessages })),
    );
  }
}
