import { Component, ViewEncapsulation, input } from '@angular/core';

/** Shown if there is nothing to list: an icon or a picture, a heading, a sentence and a way to go on. */
@Component({
  selector: 'app-empty-state',
  template: `
    @if (icon()) {
      <i class="bi {{ icon() }}" aria-hidden="true"></i>
    }
    <ng-content />
  `,
  styles: `
    app-empty-state {
      display: grid;
      gap: var(--ov-space-2);
      justify-items: center;
      max-width: 440px;
      margin: auto;
      padding: var(--ov-space-6) var(--ov-space-3);
      text-align: center;
      text-wrap: balance;

      > .bi,
      > app-custom-icon {
        color: var(--ov-accent-text);
      }

      > .bi {
        font-size: 3rem;
      }

      > img {
        width: 100px;
        height: 100px;
        object-fit: contain;
      }

      > p {
        color: var(--ov-text-soft);
      }

      > a,
      > button {
        margin-top: var(--ov-space-1);
      }
    }
  `,
  // The styles have to reach the projected content, too.
  encapsulation: ViewEncapsulation.None,
})
export class EmptyStateComponent {
  /** The icon font's class, such as "bi-compass". */
  readonly icon = input('');
}
