import { Injectable, inject, signal } from '@angular/core';
import { ToastService, untilTouched } from '@app/core/messages/toast.service';

/** The messages of the checkout, except the errors of its fields. */
@Injectable()
export class CheckoutMessagesService {
  private readonly toast = inject(ToastService);

  /** The last failure, for screens that also show it on the page. */
  readonly errorMessage = signal('');
  /** The reason why the payment was refused. It stays until the guest changes the payment or tries again. */
  readonly paymentFault = signal('');
  /** Desktops show here why a reward can't be used. */
  readonly checkoutMessage = signal('');

  clear(): void {
    this.errorMessage.set('');
  }

  clearAll(): void {
    this.clear();
    this.paymentFault.set('');
  }

  /** Removes the messages of earlier attempts, which would cover those of the new one. */
  beginAnew(): void {
    this.clearAll();
    this.toast.toasts().forEach((toast) => this.toast.remove(toast));
  }

  /** Does nothing if the text is empty. */
  fail(text: string): void {
    const earlier = this.toast.toasts().find(({ textOrTpl }) => textOrTpl === this.errorMessage());
    if (earlier) this.toast.remove(earlier);
    this.errorMessage.set(text);
    // Guests look away while their order is sent, or at a kiosk's card reader.
    if (text) this.toast.danger(text, untilTouched);
  }
}
