/*
 * Reads from the menu's state whether there is a choice at all and which side is chosen, and
 * leaves the change itself to the menu service. The text, the icon and `aria-checked` come from
 * the same flag, so they can't contradict each other.
 */
import { Component, inject } from '@angular/core';
import { MenuService } from '@app/pages/ordering/menu.service';
import { AppStore } from '@app/actions/app-store';

/** Switches between the products that can be ordered now and the full menu. Hidden if both are the same. */
@Component({
  selector: 'app-menu-limit-toggle',
  template: `
    @if (!menu().allProductsAlwaysAvailable) {
      @let isFull = menu().showFullMenu;
      <span aria-hidden="true">{{ isFull ? 'Full Menu' : 'Current Menu' }}</span>
      <button
        type="button"
        role="switch"
        aria-label="Full Menu instead of Current Menu"
        [attr.aria-checked]="isFull"
        (click)="menuService.toggleFullMenu()"
      >
        <i class="bi" [class]="isFull ? 'bi-clock' : 'bi-clock-history'" aria-hidden="true"></i>
      </button>
    }
  `,
  styleUrl: './menu-limit-toggle.component.scss',
})
export class MenuLimitToggleComponent {
  protected readonly menuService = inject(MenuService);
  /**
   * A signal, so the switch turns when the store has changed, not at the click itself.
   */
  protected readonly menu = inject(AppStore).selectSignal(({ menu }) => menu);
}
