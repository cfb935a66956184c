import { Component, inject, input, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { AmountDirective } from '@app/core/forms/amount.directive';
import { InputDirective } from '@app/core/ui/field.component';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { AppStore } from '@app/actions/app-store';
import { tipOf, tipPresets } from './tip-amount';
import { TipService } from './tip.service';

/** A tip as a percentage or as an amount. */
@Component({
  selector: 'app-tip',
  imports: [AmountDirective, AmountPipe, InputDirective, ReactiveFormsModule],
  templateUrl: './tip.component.html',
  styleUrl: './tip.component.scss',
})
export class TipComponent {
  /** Shows large buttons, and the field only if the guest asks for it. */
  readonly kiosk = input(false);

  protected readonly tip = inject(TipService);
  private readonly order = inject(AppStore).selectSignal(({ order }) => order.order);
  protected readonly presets = tipPresets;
  /** The guest of a kiosk has asked for the field. */
  protected readonly isCustom = signal(false);

  protected centsOf(percentage: number): number {
    return tipOf(percentage, this.order()?.subTotalCents ?? 0) * 100;
  }

  protected choose(percentage: number): void {
    this.isCustom.set(false);
    this.tip.addTip(percentage);
  }
}
