/*
 * Draws one button for each entry of a fixed list and reports the view of the button that was
 * clicked. It keeps no state of its own: the pressed look follows the input, so nothing changes on
 * the screen until the parent answers the event with a new value.
 */
import { Component, input, output } from '@angular/core';
import { MenuView } from '@app/records/menu-view';

/** Switches between pictures and a list. */
@Component({
  selector: 'app-filter-sort-bar',
  template: `
    @for (half of halves; track half.view) {
      <button
        type="button"
        [class.active]="gridView() === half.view"
        [attr.aria-pressed]="gridView() === half.view"
        (click)="gridToggle.emit(half.view)"
      >
        <i class="bi {{ half.icon }}" aria-hidden="true"></i> {{ half.text }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      height: 40px;
      border-bottom: var(--ov-border);
    }

    button {
      display: flex;
      flex: 1;
      gap: var(--ov-space-1);
      align-items: center;
      justify-content: center;
      border: 0;
      background: var(--ov-surface);
      color: inherit;
      font-size: 0.875rem;
      font-weight: 700;
      text-transform: uppercase;

      + button {
        border-inline-start: var(--ov-border);
      }

      &:focus-visible {
        outline-offset: -4px;
      }
    }

    .active {
      background: var(--ov-accent);
      color: var(--ov-on-accent);
    }
  `,
  host: { role: 'group', 'aria-label': 'Show the menu as' },
})
export class FilterSortBarComponent {
  /**
   * Null or undefined equals neither view, so neither button looks pressed.
   */
  readonly gridView = input<MenuView | null>();

  readonly gridToggle = output<MenuView>();

  /**
   * The order here is the order on the screen. `view` is the tracking key of the loop as well as
   * the value emitted, so it has to be unique.
   */
  protected readonly halves: { view: MenuView; text: string; icon: string }[] = [
    { view: 'card', text: 'Grid', icon: 'bi-grid-fill' },
    { view: 'list', text: 'List', icon: 'bi-list-ul' },
  ];
}
