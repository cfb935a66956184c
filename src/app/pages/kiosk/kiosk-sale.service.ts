import { Injectable, inject } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { PinPadSaleResult } from '@app/records/pin-pad-sale-result';
import { ProviderError } from '@app/records/provider-error';
import { PinPadProvider } from '@app/records/providers/pin-pad-provider';
import { UnsettledPayment } from '@app/records/unsettled-payment';
import { AppStore } from '@app/actions/app-store';
import { firstValueFrom } from 'rxjs';
import { KioskRefundsService, crewDelay } from './kiosk-refunds.service';
import { PaidSale } from '@app/records/paid-sale';
import { paidSales } from './paid-sales';
import { PinPadService } from './pin-pad.service';

export const priceChanged =
  'The price of your order has changed, so you get your money back. Please check your order, and then pay again.';

/**
 * Takes card payments at a kiosk's card reader. A payment is remembered until its order is placed, so that
 * nobody pays twice or for nothing.
 */
@Injectable({ providedIn: 'root' })
export class KioskSaleService {
  private readonly store = inject(AppStore);
  private readonly pinPad = inject(PinPadService);
  private readonly refunds = inject(KioskRefundsService);
  private readonly toast = inject(ToastService);

  /** The payment that is running at the card reader or waiting for it. */
  private attempt: { isCancelled: boolean } | null = null;

  /** The payment that is taken while its order isn't placed yet. */
  get kept(): PinPadSaleResult | null {
    const sale = paidSales.kept();
    if (!sale || sale.stage === 'charging') return null;
    const { order } = this.store.snapshot.order;
    return sale.basketID === order?.orderID && sale.totalCents === order.totalCents ? sale : null;
  }

  async findPad(): Promise<PinPadProvider> {
    const pad = await this.pinPad.find();
    if (!pad) throw new ProviderError('No terminal connected');
    return pad;
  }

  /** Answers null if the guest has cancelled the payment on the screen. */
  async pay(pad: PinPadProvider, { orderID, totalCents }: Order): Promise<PinPadSaleResult | null> {
    // Gives back a payment for another basket, or for the price before a change.
    this.giveBack();
    const attempt = (this.attempt = { isCancelled: false });
    const keep = (sale: PinPadSaleResult, stage: PaidSale['stage']) =>
      paidSales.keep({ basketID: orderID, totalCents, ...sale, stage });
    // If the kiosk stops before the answer comes, it knows which payment to look for.
    const beforeCharge = (id: string) => keep({ id, description: '' }, 'charging');
    try {
      const sale = await this.pinPad.inTurn(async () =>
        attempt.isCancelled ? null : firstValueFrom(pad.processSale(totalCents, beforeCharge)),
      );
      if (!sale) return null;
      keep(sale, 'paid');
      if (!attempt.isCancelled && this.kept) return sale;
      // The card was charged although the guest had cancelled, or the price has changed.
      this.giveBack();
      if (!attempt.isCancelled && this.store.snapshot.order.order) throw new ProviderError(priceChanged);
    } catch (failure) {
      if (failure instanceof UnsettledPayment) {
        beforeCharge(failure.paymentID);
        this.giveBack();
      }
      this.forget();
      if (!attempt.isCancelled) {
        this.pinPad.clear();
        throw failure;
      }
      // The app can't give this money back, so the guest has to ask the crew for it.
      if (!(failure instanceof UnsettledPayment) && isUnanswered(failure as Failure)) {
        this.toast.danger(failureText(failure), crewDelay);
      }
    } finally {
      if (this.attempt === attempt) this.attempt = null;
    }
    return null;
  }

  /** The guest wants to pay in another way, or not at all. */
  cancel(): void {
    if (this.attempt && !this.attempt.isCancelled) this.clearCardReader();
  }

  clearCardReader(): void {
    if (this.attempt) this.attempt.isCancelled = true;
    this.pinPad.clear();
  }

  /** The paid order is being sent to the restaurant. */
  handIn(): void {
    const sale = paidSales.kept();
    if (sale) paidSales.keep({ ...sale, stage: 'placing' });
  }

  /** The guest has left before the paid order was placed, or its price has changed. */
  giveBack(): void {
    const sale = paidSales.kept();
    if (sale) paidSales.owe({ ...sale, stage: this.stageOf(sale) });
    this.forget();
    this.refunds.settle();
  }

  /** The order is placed. */
  forget(): void {
    paidSales.forget();
  }

  private stageOf({ basketID, totalCents, stage }: PaidSale): PaidSale['stage'] {
    const { order } = this.store.snapshot.order;
    // If the basket's price has changed, it wasn't placed with this payment.
    if (order?.orderID === basketID && order.totalCents !== totalCents) return 'paid';
    return stage === 'placing' && remembered.paidBasketID.get() === basketID ? 'unconfirmed' : stage;
  }
}
