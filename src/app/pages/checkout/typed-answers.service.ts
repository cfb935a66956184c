import { DestroyRef, Injectable, effect, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { ModeService } from '@app/core/mode/mode.service';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';

/**
 * What guests have told of themselves and their order outlives a reload and a look at the menu, until the order is
 * placed. With another basket there may be another guest, as at a table. Members have an account for that, and kiosks
 * keep nothing. Never for payments or passwords.
 */
@Injectable()
export class TypedAnswersService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly isMember = this.store.selectSignal(({ user }) => user.user?.isGuest === false);
  private answers: Record<string, unknown> = this.read();

  constructor() {
    effect(() => this.isMember() && this.forget());
  }

  /** Answers what was typed there before, and keeps what is typed from now on. */
  follow<T>(name: string, form: AbstractControl<T>): T | undefined {
    form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((value) => {
      const isGuest = this.mode.mode !== 'kiosk' && !this.isMember();
      if (!isGuest || !form.dirty) return;
      this.answers[name] = value;
      remembered.checkoutAnswers.set({ basketID: this.basketID, answers: this.answers });
    });
    return this.answers[name] as T | undefined;
  }

  forget(): void {
    this.answers = {};
    remembered.checkoutAnswers.clear();
  }

  private get basketID(): string | undefined {
    return this.store.snapshot.order.order?.orderID;
  }

  private read(): Record<string, unknown> {
    const kept = remembered.checkoutAnswers.get();
    return kept?.basketID === this.basketID ? (kept?.answers ?? {}) : {};
  }
}
