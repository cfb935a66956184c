import { Injectable, inject, signal } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';

/** What the checkout says beside the errors of its fields. */
@Injectable()
export class CheckoutMessagesService {
  private readonly toast = inject(ToastService);

  /** The last failure, for screens that also show it on the page. */
  readonly errorMessage = signal('');
  /** That is about the payment, whose vendors' fields can't say so themselves. */
  readonly isAboutPayment = signal(false);
  /** On desktops, why a reward can't be used. */
  readonly checkoutMessage = signal('');

  clear(): void {
    this.errorMessage.set('');
    this.isAboutPayment.set(false);
  }

  /** What an earlier attempt has said would lie over the new one's words. */
  beginAnew(): void {
    this.clear();
    this.toast.toasts.forEach((toast) => this.toast.remove(toast));
  }

  /** "" when there is nothing to tell. */
  fail(text: string): void {
    const earlier = this.toast.toasts.find(({ textOrTpl }) => textOrTpl === this.errorMessage());
    if (earlier) this.toast.remove(earlier);
    this.errorMessage.set(text);
    if (text) this.toast.danger(text);
  }
}
