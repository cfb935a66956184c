import { Injectable, inject } from '@angular/core';
import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { KioskConfig } from '@app/integrations/records/cms/kiosk-config';
import { PinPadProvider } from '@app/integrations/records/providers/pin-pad-provider';
import { Observable, firstValueFrom, timeout } from 'rxjs';

/** Milliseconds after which a reader without an answer may be asked for something else. */
const patience = 30_000;

/** The card reader beside this kiosk, which can do only one thing at a time. */
@Injectable({ providedIn: 'root' })
export class PinPadService {
  private readonly cardTerminal = inject(CardTerminalService);
  private isFree: Promise<unknown> = Promise.resolve();

  /** Null where only the counter takes money. */
  find(): Promise<PinPadProvider | null> {
    return firstValueFrom(this.cardTerminal.getService());
  }

  /** Binds it to its configuration. */
  async setUp(kiosk: KioskConfig): Promise<void> {
    const pad = await this.find();
    if (pad) await this.inTurn(() => finished(pad.setupKioskConfig(kiosk, false)));
  }

  inTurn<T>(work: () => Promise<T>): Promise<T> {
    const result = this.isFree.then(work);
    this.isFree = result.catch(() => {});
    return result;
  }

  /** Ends what it is doing, and makes it ready for the next guest. Nobody needs to wait for that. */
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
