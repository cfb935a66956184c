/*
 * Lists the loyalty messages from the store and opens the pressed one in a second sheet. The list
 * follows the store, with rows matched by message id, so it needs no reloading of its own after a
 * change there.
 */
import { Component, inject } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { InboxMessage } from '@app/records/inbox-message';
import { AppStore } from '@app/actions/app-store';
import { InboxMessageCardComponent } from './inbox-message-card.component';
import { InboxMessageModalComponent } from './inbox-message-modal.component';

/** The loyalty program's messages in a sheet. */
@Component({
  selector: 'app-inbox-modal',
  imports: [EmptyStateComponent, InboxMessageCardComponent, SheetPageComponent],
  template: `
    <app-sheet-page heading="Rewards">
      <h1>Inbox</h1>
      @for (message of messages(); track message.messageID) {
        <button type="button" class="ov-card" (click)="openMessage(message)">
          <app-inbox-message-card [message]="message" />
        </button>
      } @empty {
        <app-empty-state icon="bi-envelope">
          <h2>You don't have any messages</h2>
          <p>Check back later to see if you have received any messages.</p>
        </app-empty-state>
      }
    </app-sheet-page>
  `,
  styles: `
    h1 {
      font-size: 1.5rem;
    }

    button {
      display: block;
      width: 100%;
      margin-top: var(--ov-space-2);
      padding: 0;
    }
  `,
})
export class InboxModalComponent {
  private readonly sheets = inject(SheetService);
  /**
   * The list can be missing as well as empty. The template's loop treats both alike and shows the
   * empty state.
   */
  protected readonly messages = inject(AppStore).selectSignal(({ user }) => user.inboxMessages);

  /**
   * This list is a sheet itself, so the message is stacked on it. No notification is passed, which
   * makes the opened sheet use the store for marking and deleting.
   */
  protected openMessage(message: InboxMessage): void {
    this.sheets.open(InboxMessageModalComponent, { name: 'Message', inputs: { message }, isStacked: true });
  }
}
