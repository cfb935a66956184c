import { Injectable, Injector, TemplateRef, inject, signal } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';

export interface ToastMessage {
  textOrTpl: string | TemplateRef<unknown>;
  classname?: string;
  /** How long the toast shows, in milliseconds, if not as long as usual. */
  delay?: number;
}

/** Used as a delay: the toast stays until the guest touches the screen or a key. */
export const untilTouched = Infinity;

type Content = ToastMessage['textOrTpl'];

/** Short messages to the guest. */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly injector = inject(Injector);
  private readonly mobile = inject(MobileService);

  /** The toasts on the screen, oldest first. */
  readonly toasts = signal<ToastMessage[]>([]);

  success(textOrTpl: Content, delay?: number): void {
    this.show(textOrTpl, { classname: 'bg-success text-light', delay });
  }

  info(textOrTpl: Content, delay?: number): ToastMessage {
    return this.show(textOrTpl, { classname: 'bg-info text-light', delay });
  }

  warning(textOrTpl: Content, delay?: number): void {
    this.show(textOrTpl, { classname: 'bg-warning', delay });
  }

  danger(textOrTpl: Content, delay?: number): ToastMessage {
    return this.show(textOrTpl, { classname: 'bg-danger text-light', delay });
  }

  standard(textOrTpl: Content): void {
    this.show(textOrTpl);
  }

  /** At most two toasts show. The oldest without a time of its own makes room for a third, else the oldest. */
  show(textOrTpl: Content, options: Omit<ToastMessage, 'textOrTpl'> = {}): ToastMessage {
    const toast = { textOrTpl, ...options };
    this.toasts.update((toasts) => {
      const timed = toasts.filter(({ delay }) => delay);
      return [...(timed.length ? timed : toasts).slice(-1), toast];
    });
    return toast;
  }

  remove(toast: ToastMessage): void {
    this.toasts.update((toasts) => toasts.filter((other) => other !== toast));
  }

  /** Removes the messages for a guest who is leaving. Those for the crew have a time of their own, so they stay. */
  clearForNextGuest(): void {
    this.toasts.update((toasts) => toasts.filter(({ delay }) => delay && delay !== untilTouched));
  }

  /** Shows a message over the page and its dialogs, until the guest closes it or its time is up. */
  async showDismissableOverlayToast(message: string, cssClass: string, duration: number): Promise<void> {
    try {
      const { ToastController } = await import('@ionic/angular/toast-controller');
      const controller = this.injector.get(ToastController);
      const toast = await controller.create({
        message,
        cssClass,
        duration,
        position: this.mobile.isMobile ? 'top' : 'bottom',
        buttons: [{ text: 'Dismiss', role: 'cancel' }],
      });
      // The earlier message would lie below this one, and its end could stick out.
      (await controller.getTop())?.dismiss();
      await toast.present();
    } catch {
      // Its code couldn't be downloaded.
      this.show(message, { delay: duration });
    }
  }
}
