import { Component, input } from '@angular/core';

/** Stands before an option: a round one where only one of the group can be chosen, else a box. */
@Component({
  selector: 'app-choice-mark',
  template: `
    @if (isChosen()) {
      <i class="bi" [class]="isOnlyChoice() ? 'bi-circle-fill' : 'bi-check-lg'"></i>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 24px;
      height: 24px;
      border: 2px solid var(--ov-field-border-color);
      border-radius: 4px;
    }

    :host(.round) {
      border-radius: 50%;
      font-size: 0.75rem;
    }

    :host(.chosen) {
      border-color: var(--ov-accent);
      color: var(--ov-accent-text);
    }
  `,
  host: { 'aria-hidden': 'true', '[class.round]': 'isOnlyChoice()', '[class.chosen]': 'isChosen()' },
})
export class ChoiceMarkComponent {
  readonly isChosen = input.required<boolean>();
  readonly isOnlyChoice = input.required<boolean>();
}
