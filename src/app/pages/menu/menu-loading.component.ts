import { Component, input, output } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';

/** In the place of a menu that isn't there yet, or has nothing on it. */
@Component({
  selector: 'app-menu-loading',
  imports: [EmptyStateComponent],
  template: `
    @if (hasMenu()) {
      <app-empty-state icon="bi-clock">
        <h2>Nothing can be ordered right now</h2>
        <p>Please come back later, or have a look at the full menu.</p>
      </app-empty-state>
    } @else if (hasFailed()) {
      <app-empty-state icon="bi-wifi-off">
        <h2>We couldn't load the menu</h2>
        <p>Please check your connection and try again.</p>
        <button type="button" class="ov-primary-btn" (click)="retry.emit()">Try Again</button>
      </app-empty-state>
    } @else {
      <div role="status" aria-label="Loading">
        @for (tile of [1, 2, 3, 4, 5, 6]; track tile) {
          <div class="ov-skeleton"></div>
        }
      </div>
    }
  `,
  styles: `
    [role='status'] {
      display: grid;
      gap: var(--ov-space-2);
      grid-template-columns: repeat(auto-fill, minmax(150px, 1fr));
    }

    .ov-skeleton {
      aspect-ratio: 4 / 5;
    }
  `,
})
export class MenuLoadingComponent {
  readonly hasMenu = input.required<boolean>();
  readonly hasFailed = input(false);
  readonly retry = output<void>();
}
