/*
 * Draws the host's settings, a deadline picked by button and a note, into a form that the parent
 * creates and passes in. It emits no events: choices are written straight into that shared form.
 * The deadline is held as a number of minutes in text, which toDeadline turns into a date later.
 * At a table the note is left out.
 */
import { Component, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { drawWithLatest } from '@app/core/forms/draw-with';
import { ModeService } from '@app/core/mode/mode.service';
import { DateTime } from '@app/core/time/date-time';
import { DateTimeOption } from '@app/core/time/time-choices';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';

/** Counted from the press of the button, since the page may have been open for long. */
export function toDeadline(minutes: string): Date {
  // "30" pressed at 12:10 gives 12:40, even if the buttons were drawn at 11:00.
  return new DateTime().addMinutes(Number(minutes)).instant;
}

/** The host's settings for a group order. The deadline is the value of one of the offered times. */
export type GroupOrderForm = ReturnType<typeof newGroupOrderForm>;

/**
 * Each call returns a form of its own. GroupOrderForm is derived from the result, so a control
 * added here is known to the component's type at once. Required keeps the form invalid while no
 * time is chosen; the note may stay empty.
 */
export function newGroupOrderForm() {
  return new FormGroup({
    deadline: new FormControl('', { nonNullable: true, validators: Validators.required }),
    note: new FormControl('', { nonNullable: true }),
  });
}

@Component({
  selector: 'app-group-order-form',
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <app-field
      label="Group Order Deadline (required)*"
      hint="*Others must add their food by the time of the deadline."
      [error]="form().touched && form().invalid ? 'Please select a time' : null"
    >
      <div class="times" role="group" aria-label="Group Order Deadline">
        @for (time of availableTimes(); track time.value) {
          @let isChosen = time.value === form().value.deadline;
          <button
            type="button"
            [class]="isChosen ? 'ov-primary-btn' : 'ov-primary-btn-outline'"
            [attr.aria-pressed]="isChosen"
            (click)="form().patchValue({ deadline: time.value })"
          >
            {{ time.key }}
          </button>
        }
      </div>
    </app-field>
    @if (mode.mode !== 'tableside') {
      <app-field
        [label]="isUpdate() ? 'Change Your Note (optional)' : 'Send a Note with Your Invite (optional)'"
      >
        <textarea
          appInput
          rows="2"
          maxlength="90"
          placeholder="ex. Group order on me!"
          [id]="isUpdate() ? 'updateNote' : 'sendNote'"
          [formControl]="form().controls.note"
        ></textarea>
      </app-field>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-3);
    }

    .times {
      display: grid;
      grid-auto-columns: 1fr;
      grid-auto-flow: column;
      gap: var(--ov-space-1);
    }

    button {
      --bs-btn-padding-x: 0;
    }
  `,
})
export class GroupOrderFormComponent {
  /**
   * The time buttons patch the value without marking anything as touched. The message about a
   * missing time therefore waits until the note has been left or the parent has marked the form.
   */
  readonly form = input.required<GroupOrderForm>();
  /**
   * Values have to be unique: they are the tracking keys, and two equal ones would both appear
   * pressed.
   */
  readonly availableTimes = input.required<DateTimeOption[]>();
  /** The group order exists already. */
  readonly isUpdate = input(false);

  protected readonly mode = inject(ModeService);

  constructor() {
    // The form's value and touched state aren't signals, so the template needs to be told of their
    // changes. The input itself is handed over, not its value, because a required input can't be
    // read in the constructor yet.
    drawWithLatest(this.form);
  }
}
