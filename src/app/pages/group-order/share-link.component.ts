/*
 * Turns the group order it is given into one invitation link, which the QR code displays and the
 * button copies. Both read the same computed value, so they can't lead to different places.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { ClipboardService } from '@app/core/platform/clipboard.service';
import { ToastService } from '@app/core/messages/toast.service';
import { QrCodeComponent } from '@app/core/ui/qr-code.component';
import { GroupOrder } from '@app/records/group-order';
import { joinLink } from './join-link';

/** Shows the host's link to invite others. */
@Component({
  selector: 'app-share-link',
  imports: [QrCodeComponent],
  template: `
    <p>Invite others to join by sending them a shareable link or by having them scan this QR code.</p>
    <app-qr-code id="joinUrlQR" [text]="joinUrl()" [size]="160" />
    <h2>Share Your Link</h2>
    <p>Copy the link below and share it with the other people that you'd like to join your group order.</p>
    <button type="button" class="ov-primary-btn-outline" (click)="copyLink()">
      <i class="bi bi-copy" aria-hidden="true"></i> Copy Group Link
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
      justify-items: center;
      padding-bottom: var(--ov-space-3);
      border-bottom: var(--ov-border);
      text-align: center;
    }

    h2,
    p {
      margin: 0;
    }

    h2 {
      font-size: 1.25rem;
    }

    .bi {
      margin-inline-end: 4px;
    }
  `,
})
export class ShareLinkComponent {
  /**
   * Has to be bound by the parent: Angular throws if a required input is missing.
   */
  readonly groupOrder = input.required<GroupOrder>();

  private readonly clipboard = inject(ClipboardService);
  private readonly toast = inject(ToastService);
  private readonly mode = inject(ModeService);

  /**
   * Follows the group order when the parent passes another one. At a table, `joinLink` adds the
   * mode, the restaurant and any remembered table number.
   */
  protected readonly joinUrl = computed(() => joinLink(this.groupOrder(), this.mode.mode));

  /**
   * The message depends on what the clipboard reports, so a copy that didn't succeed isn't
   * announced as done.
   */
  protected async copyLink(): Promise<void> {
    if (await this.clipboard.copy(this.joinUrl())) this.toast.success('Group Link Copied ✔');
  }
}
