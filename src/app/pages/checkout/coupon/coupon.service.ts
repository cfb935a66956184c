/*
 * Applies and removes the order's coupon and keeps the field in step with it. Data go in a circle:
 * a request changes the order in the store, and the subscription to its code writes the field, so
 * the methods don't set it themselves. A code remembered from a link is tried as soon as there is
 * an order, and is forgotten once a coupon has been applied.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { ErrorService } from '@app/core/messages/error.service';
import { failureText } from '@app/core/messages/failure-text';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';
import { AddPromoCode, RemovePromoCode } from '@app/actions/order.actions';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { GuestChoicesService } from '../guest-choices.service';

/** The basket's coupon. */
@Injectable()
export class CouponService {
  private readonly store = inject(AppStore);
  private readonly errorService = inject(ErrorService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly choices = inject(GuestChoicesService);

  /** Shows the applied code and is disabled then. */
  readonly promoCode = new FormControl('', { nonNullable: true });
  readonly promoLoading = signal(false);
  /**
   * Can refer to settings although that field is initialized later, because a computed runs only
   * when it is read.
   */
  readonly disableCoupon = computed(() => !!this.settings()?.disable_coupon);
  private readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);

  constructor() {
    this.store
      .select(({ order }) => order.order?.appliedCouponCode ?? null)
      .pipe(takeUntilDestroyed())
      .subscribe((code) => {
        // With 'TENOFF' applied the field shows it and is disabled; with null it is empty and
        // enabled. A refused code changes nothing in the order, so the typed text stays for a
        // correction.
        this.promoCode.reset({ value: code ?? '', disabled: !!code });
      });
    this.store.whenSet(({ order }) => order.order).subscribe(() => this.applyLinked());
  }

  async addPromoCode(): Promise<void> {
    const code = this.promoCode.value.trim();
    if (!code) return;
    // The clearing hangs on success alone. If the code is refused, the failure skips it and is
    // handled in change.
    const adding = this.store.run(new AddPromoCode(code));
    // The code from a link would otherwise take its place when the checkout opens again.
    await this.change(adding.then(() => remembered.linkedCoupon.clear()));
  }

  removePromoCode(): Promise<void> {
    return this.change(this.store.run(new RemovePromoCode()));
  }

  /**
   * Takes a change that is already running and resolves even if it fails, since the failure
   * becomes a message. That way the button doesn't stay busy.
   */
  private async change(change: Promise<unknown>): Promise<void> {
    this.messages.clear();
    this.promoLoading.set(true);
    try {
      await this.choices.follow('coupon', change);
    } catch (failure) {
      this.messages.fail(failureText(failure));
    }
    this.promoLoading.set(false);
  }

  /** If a code from a link can't be used for this order, it is kept for the next one. */
  private async applyLinked(): Promise<void> {
    const code = remembered.linkedCoupon.get();
    if (!code) return;
    try {
      // Runs without promoLoading, so the button doesn't look busy for something the guest hasn't
      // pressed.
      await this.choices.follow('coupon', this.store.run(new AddPromoCode(code)));
      remembered.linkedCoupon.clear();
    } catch (failure) {
      this.messages.fail(this.errorService.rewardApplyError(failure));
    }
  }
}
