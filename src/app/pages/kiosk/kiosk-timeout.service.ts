import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { merge } from 'rxjs';
import { KioskDialogsService } from './kiosk-dialogs.service';
import { KioskService } from './kiosk.service';

const patience = 60_000;
/** In seconds. */
const countdown = 30;

const loadQuestion = () =>
  import('./kiosk-timeout-dialog.component').then((file) => file.KioskTimeoutDialogComponent);

/** Starts the kiosk over when the guest has left. Each page of a kiosk has its own instance. */
@Injectable()
export class KioskTimeoutService {
  private readonly dialogs = inject(DialogService);
  private readonly kiosk = inject(KioskService);

  readonly timeLeft = signal(countdown);
  private kioskTimeout?: ReturnType<typeof setTimeout>;
  private ticks?: ReturnType<typeof setInterval>;
  private question: Dialog | null = null;

  constructor() {
    merge(this.dialogs.prepare(loadQuestion), inject(KioskDialogsService).prepare())
      .pipe(takeUntilDestroyed())
      .subscribe();
  }

  /** Called when the page opens, and on every touch. */
  setKioskTimeout(): void {
    clearTimeout(this.kioskTimeout);
    // Only its buttons answer a question. If none could be shown, any touch does.
    if (!this.question) this.stopCounting();
    this.kioskTimeout = setTimeout(() => this.openTimeout(), patience);
  }

  pause(): void {
    clearTimeout(this.kioskTimeout);
    this.stopCounting();
    this.question?.close();
  }

  /** Called when the page is left. */
  cancelTimeout(): void {
    this.pause();
    this.dialogs.closeAll();
  }

  /** The countdown doesn't wait for the question, which may be lost. */
  async openTimeout(): Promise<void> {
    this.dialogs.closeAll();
    const ticks = this.count();
    const question = await this.dialogs
      .open(loadQuestion(), {
        size: 'lg',
        windowClass: 'kiosk-modal',
        inputs: { timeLeft: this.timeLeft },
        on: { startOver: () => this.startOrderOver() },
        unless: () => ticks !== this.ticks,
      })
      .catch(() => null);
    if (!question) return;
    this.question = question;
    await question.result;
    this.question = null;
    if (ticks === this.ticks) this.stopCounting();
  }

  private count() {
    const opened = Date.now();
    this.stopCounting();
    this.timeLeft.set(countdown);
    this.ticks = setInterval(() => {
      const seconds = Math.round((Date.now() - opened) / 1000);
      // The guest sees the zero for a second before the kiosk starts over.
      this.timeLeft.set(Math.max(countdown + 1 - seconds, 0));
      if (seconds > countdown + 1) this.startOrderOver();
    }, 1000);
    return this.ticks;
  }

  private stopCounting(): void {
    clearInterval(this.ticks);
    this.ticks = undefined;
  }

  private startOrderOver(): void {
    this.stopCounting();
    this.kiosk.startOver().catch(() => {});
  }
}
