import { Component, inject, input } from '@angular/core';
import { MenuLimitToggleComponent } from '@app/pages/menu/components/menu-limit-toggle/menu-limit-toggle.component';
import { AppStore } from '@app/actions/app-store';

/** The switches above a menu. */
@Component({
  selector: 'app-order-controls',
  imports: [MenuLimitToggleComponent],
  template: `
    @if (isShown()) {
      <app-menu-limit-toggle />
    }
  `,
  styles: `
    app-menu-limit-toggle {
      padding: var(--ov-space-1) var(--ov-space-2);

      @media (max-width: 991px) {
        border-bottom: var(--ov-border);
        background: var(--ov-surface);
      }
    }
  `,
})
export class OrderControlsComponent {
  private readonly store = inject(AppStore);

  readonly isMenu = input(true);

  protected readonly isShown = this.store.selectSignal(
    ({ app, order, menu }) => !!app.mainSettings && !!order.order && !menu.allProductsAlwaysAvailable,
  );
}
