/*
 * Decides in two steps whether the toggle exists and whether it can be seen. It is rendered while
 * the menu is unknown or has products that aren't always available, but stays invisible until the
 * settings and the order are there, which keeps its height reserved.
 */
import { Component, inject, input } from '@angular/core';
import { MenuLimitToggleComponent } from '@app/pages/menu/components/menu-limit-toggle/menu-limit-toggle.component';
import { AppStore } from '@app/actions/app-store';

/** The switches above a menu. Until it is known whether there are any, their room stays empty. */
@Component({
  selector: 'app-order-controls',
  imports: [MenuLimitToggleComponent],
  template: `
    @if (mayBeShown()) {
      <app-menu-limit-toggle [class.waiting]="!isShown()" />
    }
  `,
  styles: `
    // Takes no gap of the page's, either.
    :host(:empty) {
      display: none;
    }

    app-menu-limit-toggle {
      box-sizing: content-box;
      min-height: 32px;
      padding: var(--ov-space-1) var(--ov-space-2);

      @media (max-width: 991px) {
        border-bottom: var(--ov-border);
        background: var(--ov-surface);
      }
    }

    .waiting {
      visibility: hidden;
    }
  `,
})
export class OrderControlsComponent {
  private readonly store = inject(AppStore);

  readonly isMenu = input(true);

  /**
   * Without a menu this is true whatever the flag says, because the flag means nothing yet.
   */
  protected readonly mayBeShown = this.store.selectSignal(
    ({ menu }) => !menu.menu || !menu.allProductsAlwaysAvailable,
  );
  /**
   * Whenever this is true, `mayBeShown` is true as well, so a visible toggle is always a rendered
   * one.
   */
  protected readonly isShown = this.store.selectSignal(
    ({ app, order, menu }) => !!app.mainSettings && !!order.order && !menu.allProductsAlwaysAvailable,
  );
}
