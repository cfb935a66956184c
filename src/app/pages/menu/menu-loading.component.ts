import { Component, inject, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';

/**
 * The reason why a page shows no menu. "over": the order has expired or was placed in another tab. "closed":
 * the restaurant takes no orders online.
 */
export type MissingMenu = 'loading' | 'failed' | 'empty' | 'over' | 'closed';

/** While the menu loads, each tile takes `--span` of twelve columns, which the page sets as for its cards. */
@Component({
  selector: 'app-menu-loading',
  imports: [EmptyStateComponent, RouterLink],
  template: `
    @if (reason() === 'over') {
      <app-empty-state icon="bi-clock">
        <h2>This order is closed</h2>
        <p>Start a new one to go on.</p>
        <button type="button" class="ov-primary-btn" (click)="retry.emit()">Start a New Order</button>
      </app-empty-state>
    } @else if (reason() === 'closed') {
      <app-empty-state icon="bi-shop">
        <h2>This restaurant takes no orders online</h2>
        <p>Please choose another one.</p>
        <a class="ov-primary-btn" [routerLink]="locations">Find a Restaurant</a>
      </app-empty-state>
    } @else if (reason() === 'empty') {
      <app-empty-state icon="bi-clock">
        <h2>Nothing can be ordered right now</h2>
        <p>Please come back later{{ hasFullMenu ? ', or have a look at the full menu' : '' }}.</p>
      </app-empty-state>
    } @else if (reason() === 'failed') {
      <app-empty-state icon="bi-wifi-off">
        <h2>We couldn't load the menu</h2>
        <p>Please check your connection and try again.</p>
        <button type="button" class="ov-primary-btn" (click)="retry.emit()">Try Again</button>
      </app-empty-state>
    } @else {
      <div role="status" aria-label="Loading">
        @for (tile of tiles; track tile) {
          <div class="ov-skeleton"></div>
        }
      </div>
    }
  `,
  styles: `
    [role='status'] {
      display: grid;
      gap: var(--ov-space-2);
      grid-template-columns: repeat(12, minmax(0, 1fr));
    }

    .ov-skeleton {
      grid-column: span var(--span, 6);
      aspect-ratio: 4 / 5;
    }
  `,
})
export class MenuLoadingComponent {
  readonly reason = input.required<MissingMenu>();
  readonly retry = output<void>();

  /** Tables only show what can be ordered now. */
  protected readonly hasFullMenu = inject(ModeService).mode !== 'tableside';
  protected readonly locations = pageSlug('locations');
  /** Fill rows of two, three and four. */
  protected readonly tiles = Array.from({ length: 12 }, (_, index) => index);
}
