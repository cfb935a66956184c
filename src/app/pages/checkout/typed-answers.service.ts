import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { ModeService } from '@app/core/mode/mode.service';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';
import { memberLeft } from './member-left';

/**
 * Keeps the guest's entries through a reload or a look at the menu until the order is placed. They are
 * dropped for another basket, since that can belong to another guest, as at a table. A member's entries are
 * dropped with the sign-out. Never use it for payments or passwords.
 */
@Injectable()
export class TypedAnswersService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly destroyRef = inject(DestroyRef);
  private answers = this.restore();

  private readonly forms: AbstractControl[] = [];

  constructor() {
    memberLeft().subscribe(() => {
      this.forms.forEach((form) => form.reset());
      this.forget();
    });
  }

  /** Answers the earlier entries of this form, and keeps new ones from now on. Kiosks keep nothing. */
  follow<T>(name: string, form: AbstractControl<T>): T | undefined {
    this.forms.push(form);
    form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((value) => {
      if (this.mode.mode !== 'kiosk' && form.dirty) this.keep(name, value);
    });
    return this.read(name);
  }

  read<T>(name: string): T | undefined {
    return this.answers[name] as T | undefined;
  }

  keep(name: string, value: unknown): void {
    this.answers[name] = value;
    const { basketID, answers } = this;
    remembered.checkoutAnswers.set({ basketID, answers });
  }

  forget(): void {
    this.answers = {};
    remembered.checkoutAnswers.clear();
  }

  private get basketID(): string | undefined {
    return this.store.snapshot.order.order?.orderID;
  }

  private restore(): Record<string, unknown> {
    const kept = remembered.checkoutAnswers.get();
    return (kept?.basketID === this.basketID && kept?.answers) || {};
  }
}
