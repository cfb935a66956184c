import { Component, computed, effect, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { ModeService } from '@app/core/mode/mode.service';
import { DateTime } from '@app/core/time/date-time';
import { DateTimeService } from '@app/core/time/date-time.service';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { GroupOrder } from '@app/integrations/records/group-order';

/** What the host of a group order decides on. The deadline is the value of one of the offered times. */
export type GroupOrderForm = ReturnType<typeof newGroupOrderForm>;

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
        @for (time of availableTimes; track time.value) {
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
        [label]="groupOrder() ? 'Change Your Note (optional)' : 'Send a Note with Your Invite (optional)'"
      >
        <textarea
          appInput
          rows="2"
          maxlength="90"
          placeholder="ex. Group order on me!"
          [id]="groupOrder() ? 'updateNote' : 'sendNote'"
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
  readonly form = input.required<GroupOrderForm>();
  /** The one to change. */
  readonly groupOrder = input<GroupOrder>();

  protected readonly mode = inject(ModeService);
  protected readonly availableTimes = inject(DateTimeService).getGroupOrderTimesToday();

  constructor() {
    // Only when they change themselves, since what the others order must not undo what the host has typed.
    const note = computed(() => this.groupOrder()?.groupOrderNote ?? '');
    const deadline = computed(() => {
      const group = this.groupOrder();
      return group && clockTime(group.groupOrderDeadline);
    });
    effect(() => this.form().patchValue({ note: note() }));
    effect(() => {
      const current = this.availableTimes.find(({ value }) => clockTime(new Date(value)) === deadline());
      this.form().patchValue({ deadline: current?.value ?? '' });
    });
  }
}

function clockTime(time: Date): string {
  return new DateTime(time).to24HourTime();
}
