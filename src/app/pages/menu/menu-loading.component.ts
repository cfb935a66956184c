import { Component, input, output } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';

/** In the place of a menu that isn't there yet. */
@Component({
  selector: 'app-menu-loading',
  imports: [EmptyStateComponent],
  template: `
    @if (hasFailed()) {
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
  readonly hasFailed = input(false);
  readonly retry = output<void>();
}
