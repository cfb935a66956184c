import { DatePipe } from '@angular/common';
import { Component, inject, input, output, signal } from '@angular/core';
import { DialogService } from './dialog.service';
import { InputDirective } from './field.component';

/** A field for a date. The guest chooses it on wheels in a sheet. */
@Component({
  selector: 'app-datepicker',
  imports: [DatePipe, InputDirective],
  template: `
    <button type="button" appInput class="text-start" (click)="open()">
      @if (date()) {
        {{ date() | date: 'MMM d, y' }}
      } @else {
        <span class="text-body-secondary">Enter birthday</span>
      }
    </button>
  `,
})
export class DatepickerComponent {
  /** The latest day that can be chosen. */
  readonly maxDate = input(new Date());
  /** The chosen day, at local midnight. */
  readonly dateSelected = output<Date>();

  private readonly dialogs = inject(DialogService);
  protected readonly date = signal<Date | null>(null);

  protected async open(): Promise<void> {
    const wheels = import('./date-wheels.component').then((file) => file.DateWheelsComponent);
    const { result } = await this.dialogs.open(wheels, {
      windowClass: 'ov-sheet',
      inputs: { date: this.date() ?? new Date(), maxDate: this.maxDate() },
    });
    const date = (await result) as Date | undefined;
    if (date) {
      this.date.set(date);
      this.dateSelected.emit(date);
    }
  }
}
