/*
 * Offers two ways to fill one form control. Typed text goes through the mask, while the button
 * opens a dialog with wheels and writes the chosen day to the same control. The button is there
 * only while the control is enabled.
 */
import { Component, inject, input } from '@angular/core';
import { formatDate } from '@angular/common';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { readBirthday } from '@app/core/forms/birthday';
import { fullDate } from '@app/core/forms/typed-date';
import { DialogService } from './dialog.service';
import { FieldComponent, InputDirective } from './field.component';

/** A date that the guest types or chooses on wheels. The form gets it as MMDDYYYY. */
@Component({
  selector: 'app-date-field',
  imports: [FieldComponent, InputDirective, MaskDirective, ReactiveFormsModule],
  template: `
    <app-field [label]="label()" [errors]="errors()">
      <div class="input-group">
        <input
          appInput
          appMask="00/00/0000"
          [beforeMask]="fullDate"
          placeholder="MM/DD/YYYY"
          inputmode="numeric"
          [attr.autocomplete]="autocomplete()"
          [formControl]="control()"
        />
        @if (control().enabled) {
          <button type="button" class="btn btn-outline-primary" aria-label="Choose a date" (click)="choose()">
            <i class="bi bi-calendar3" aria-hidden="true"></i>
          </button>
        }
      </div>
    </app-field>
  `,
  styles: `
    // Else the button would lie over the answers of a dialog that scrolls.
    .input-group {
      isolation: isolate;
    }

    button {
      --bs-btn-border-radius: var(--ov-input-radius);
    }

    // With large letters the button stands below.
    .input-group input {
      min-width: min(8.5rem, 100%);
    }
  `,
})
export class DateFieldComponent {
  readonly label = input.required<string>();
  /**
   * The parent owns this control. The field writes straight into it and has no output of its own.
   */
  readonly control = input.required<FormControl<string>>();
  readonly errors = input<Record<string, string>>({});
  readonly autocomplete = input('off');
  /** The latest day that can be chosen. */
  readonly maxDate = input(new Date());

  /**
   * The template can reach only members of the class, not imports.
   */
  protected readonly fullDate = fullDate;
  private readonly dialogs = inject(DialogService);

  protected async choose(): Promise<void> {
    // Importing here loads the code of the wheels only when a guest asks for them.
    const { result } = await this.dialogs.open(
      import('./date-wheels.component').then((file) => file.DateWheelsComponent),
      {
        windowClass: 'ov-sheet',
        inputs: { date: readBirthday(this.control().value) ?? this.maxDate(), maxDate: this.maxDate() },
      },
    );
    const date = (await result) as Date | undefined;
    // A dialog that ends without a date leaves the control as it was.
    if (!date) return;
    // Setting a value from code doesn't mark a control as dirty. Doing it first lets listeners to
    // the new value see it as dirty already.
    this.control().markAsDirty();
    // 5 January 1990 becomes 01051990.
    this.control().setValue(formatDate(date, 'MMddyyyy', 'en-US'));
  }
}
