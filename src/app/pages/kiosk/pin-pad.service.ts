import { Injectable, inject } from '@angular/core';
import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { PinPadProvider } from '@app/records/providers/pin-pad-provider';
import { Observable, firstValueFrom, timeout } from 'rxjs';

/** If the reader hasn't answered after this many milliseconds, the next request is sent. */
export const patience = 30_000;

/** The card reader beside this kiosk. It can only do one thing at a time. */
@Injectable({ providedIn: 'root' })
export class PinPadService {
  private readonly cardTerminal = inject(CardTerminalService);
  private isFree: Promise<unknown> = Promise.resolve();

  /** Null if guests can only pay at the counter. */
  find(): Promise<PinPadProvider | null> {
    return firstValueFrom(this.cardTerminal.getService());
  }

  /** Connects the reader with its configuration. */
  async setUp(kiosk: KioskConfig): Promise<void> {
    const pad = await this.find();
    if (pad) await this.inTurn(() => finished(pad.setupKioskConfig(kiosk, false)));
  }

  inTurn<T>(work: () => Promise<T>): Promise<T> {
    const result = this.isFree.then(work);
    this.isFree = result.catch(() => {});
    return result;
  }

  /** Ends a running payment, and makes the reader ready for the next guest. Callers needn't wait for it. */
  clear(): void {
    this.isFree = Promise.all([this.isFree, this.cancelAndReset()]);
  }

  private async cancelAndReset(): Promise<void> {
    const pad = await this.find();
    if (!pad) return;
    await finished(pad.cancelTransaction()).catch(() => {});
    await finished(pad.resetPinPad()).catch(() => {});
  }
}

function finished(step: Observable<unknown>): Promise<unknown> {
  return firstValueFrom(step.pipe(timeout(patience)), { defaultValue: null });
}
