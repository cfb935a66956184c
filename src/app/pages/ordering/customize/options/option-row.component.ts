import { Component, input } from '@angular/core';

/**
 * `<button appOptionRow [isChosen]="option.isSelected" [isOnlyChoice]="true">Brioche</button>` is an option
 * in a list. It looks like a radio button if only one of the group can be chosen, else like a checkbox. A
 * `<small>` stands below the name, a `<span>` or a picture behind it.
 */
@Component({
  selector: 'button[appOptionRow], summary[appOptionRow]',
  template: `
    <span class="mark" aria-hidden="true">
      @if (isChosen()) {
        <i class="bi" [class]="isOnlyChoice() ? 'bi-circle-fill' : 'bi-check-lg'"></i>
      }
    </span>
    <span class="title">
      <span class="name"><ng-content /></span>
      <ng-content select="small" />
    </span>
    <ng-content select="span, img" />
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      gap: var(--ov-space-2);
      align-items: center;
      min-width: 0;
      min-height: calc(var(--ov-touch) + var(--ov-space-1));
      padding: var(--ov-space-1) 0;
      border: 0;
      background: none;
      color: inherit;
      text-align: start;
      cursor: pointer;
    }

    .mark {
      display: grid;
      flex: none;
      place-items: center;
      width: 1.5rem;
      height: 1.5rem;
      padding: 0;
      border: 2px solid var(--ov-field-border-color);
      border-radius: 4px;
      font-size: 1rem;
    }

    :host(.only-choice) .mark {
      border-radius: 50%;
      font-size: 0.75rem;
    }

    :host(.chosen) .mark {
      border-color: var(--ov-accent);
      color: var(--ov-accent-text);
    }

    .title {
      display: grid;
      flex: 1;
      min-width: 0;
    }

    .name {
      overflow-wrap: anywhere;
      font-weight: 600;
    }

    :host-context(.kiosk) {
      font-size: 1.25rem;
    }
  `,
  host: { '[class.chosen]': 'isChosen()', '[class.only-choice]': 'isOnlyChoice()' },
})
export class OptionRowComponent {
  readonly isChosen = input.required<boolean>();
  readonly isOnlyChoice = input.required<boolean>();
}
