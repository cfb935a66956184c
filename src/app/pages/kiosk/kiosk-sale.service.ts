import { Injectable, inject } from '@angular/core';
import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { Order } from '@app/integrations/records/order';
import { PinPadSaleResult } from '@app/integrations/records/pin-pad-sale-result';
import { ProviderError } from '@app/integrations/records/provider-error';
import { AppStore } from '@app/store/catalogue/app-store';
import { firstValueFrom } from 'rxjs';

const storageKey = 'paidKioskSale';

interface KeptSale {
  basketID: string;
  totalCents: number;
  result: PinPadSaleResult;
}

/**
 * Takes card payments at a kiosk's card reader. A payment that was taken is kept until its order is placed: nobody pays
 * twice, and nobody pays for nothing.
 */
@Injectable({ providedIn: 'root' })
export class KioskSaleService {
  private readonly store = inject(AppStore);
  private readonly cardTerminal = inject(CardTerminalService);
  private running: Promise<unknown> | null = null;
  private isCancelled = false;

  /** Paid, but not placed yet. */
  get kept(): PinPadSaleResult | null {
    const { order } = this.store.snapshot.order;
    const sale = readKept();
    return sale && sale.basketID === order?.orderID && sale.totalCents === order.totalCents
      ? sale.result
      : null;
  }

  /** Null when the guest has turned away from it here. Waits until the pad is free. */
  async pay(order: Order): Promise<PinPadSaleResult | null> {
    const pad = await firstValueFrom(this.cardTerminal.getService());
    if (!pad) throw new ProviderError('No terminal connected');
    await this.running;

    this.isCancelled = false;
    const sale = firstValueFrom(pad.processSale(order.totalCents));
    this.running = sale.catch(() => {});
    try {
      const result = await sale;
      const isStillWanted = this.store.snapshot.order.order?.orderID === order.orderID;
      const kept: KeptSale = { basketID: order.orderID, totalCents: order.totalCents, result };
      localStorage.setItem(storageKey, JSON.stringify(kept));
      if (isStillWanted) return result;
      // The guest has started over while the card went through.
      await this.giveBack();
      return null;
    } catch (failure) {
      if (this.isCancelled) return null;
      throw failure;
    } finally {
      this.running = null;
    }
  }

  /** The guest wants to pay in another way, or not at all. */
  async cancel(): Promise<void> {
    if (!this.running) return;
    this.isCancelled = true;
    const pad = await firstValueFrom(this.cardTerminal.getService());
    if (pad) await firstValueFrom(pad.cancelTransaction(), { defaultValue: null }).catch(() => {});
  }

  /** The guest leaves without the order that was paid. */
  async giveBack(): Promise<void> {
    const sale = readKept();
    if (!sale) return;
    const pad = await firstValueFrom(this.cardTerminal.getService());
    if (!pad) return;
    await firstValueFrom(pad.refundTransaction(sale.result.id, sale.totalCents), { defaultValue: null });
    this.forget();
  }

  /** The order is placed. */
  forget(): void {
    localStorage.removeItem(storageKey);
  }
}

function readKept(): KeptSale | null {
  try {
    return JSON.parse(localStorage.getItem(storageKey) ?? 'null');
  } catch {
    return null;
  }
}
