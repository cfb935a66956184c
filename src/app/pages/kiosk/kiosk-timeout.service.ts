import { Injectable, inject, signal } from '@angular/core';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { KioskService } from './kiosk.service';

const patience = 60_000;
/** In seconds. */
const countdown = 30;

/** Starts the kiosk over when the guest has left. Each page of a kiosk has its own instance. */
@Injectable()
export class KioskTimeoutService {
  private readonly dialogs = inject(DialogService);
  private readonly kiosk = inject(KioskService);

  readonly timeLeft = signal(countdown);
  private kioskTimeout?: ReturnType<typeof setTimeout>;
  private ticks?: ReturnType<typeof setInterval>;
  /** The current question. If an older one opens late, the guest has already gone on. */
  private question: Promise<Dialog> | null = null;
  private isStartingOver = false;

  /** Called when the page opens, and on every touch. */
  setKioskTimeout(): void {
    clearTimeout(this.kioskTimeout);
    this.kioskTimeout = setTimeout(() => this.openTimeout(), patience);
  }

  pause(): void {
    clearTimeout(this.kioskTimeout);
    clearInterval(this.ticks);
    this.question?.then((dialog) => dialog.close());
    this.question = null;
  }

  /** Called when the page is left. */
  cancelTimeout(): void {
    this.pause();
    this.dialogs.closeAll();
  }

  async openTimeout(): Promise<void> {
    this.dialogs.closeAll();
    this.timeLeft.set(countdown);
    const question = (this.question = this.dialogs.open(
      import('./kiosk-timeout-dialog.component').then((file) => file.KioskTimeoutDialogComponent),
      {
        size: 'lg',
        windowClass: 'kiosk-modal',
        inputs: { timeLeft: this.timeLeft },
        on: { startOver: () => this.startOrderOver() },
      },
    ));
    const dialog = await question;
    if (question === this.question) this.count(dialog);
  }

  private count(dialog: Dialog): void {
    const opened = Date.now();
    clearInterval(this.ticks);
    this.ticks = setInterval(() => {
      const seconds = Math.round((Date.now() - opened) / 1000);
      // The guest sees the zero for a second before the kiosk starts over.
      this.timeLeft.set(Math.max(countdown + 1 - seconds, 0));
      if (seconds > countdown + 1) this.startOrderOver();
    }, 1000);
    dialog.result.then(() => clearInterval(this.ticks));
  }

  /** Tries again every second if it fails. */
  private async startOrderOver(): Promise<void> {
    if (this.isStartingOver) return;
    this.isStartingOver = true;
    await this.kiosk.startOver().catch(() => {});
    this.isStartingOver = false;
  }
}
