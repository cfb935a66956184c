import { Injectable, inject, signal } from '@angular/core';
import { ToastService, untilTouched } from '@app/core/messages/toast.service';
import { ModeService } from '@app/core/mode/mode.service';

/** What the checkout says beside the errors of its fields. */
@Injectable()
export class CheckoutMessagesService {
  private readonly toast = inject(ToastService);
  private readonly mode = inject(ModeService);

  /** The last failure, for screens that also show it on the page. */
  readonly errorMessage = signal('');
  /** Why the order can't be paid this way, until the guest changes the payment or tries again. */
  readonly paymentFault = signal('');
  /** On desktops, why a reward can't be used. */
  readonly checkoutMessage = signal('');

  clear(): void {
    this.errorMessage.set('');
  }

  clearAll(): void {
    this.clear();
    this.paymentFault.set('');
  }

  /** What an earlier attempt has said would lie over the new one's words. */
  beginAnew(): void {
    this.clearAll();
    this.toast.toasts.forEach((toast) => this.toast.remove(toast));
  }

  /** "" when there is nothing to tell. */
  fail(text: string): void {
    const earlier = this.toast.toasts.find(({ textOrTpl }) => textOrTpl === this.errorMessage());
    if (earlier) this.toast.remove(earlier);
    this.errorMessage.set(text);
    // Guests of a kiosk may look at its card reader.
    if (text) this.toast.danger(text, this.mode.mode === 'kiosk' ? untilTouched : undefined);
  }
}
