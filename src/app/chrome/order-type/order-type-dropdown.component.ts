/*
 * Wraps the order's place in a button that toggles a dropdown with the guest's recent places. What
 * is chosen in the list is passed on to the parent, after the dropdown has closed. If the chrome's
 * awaitsPlaces flag is already set when this component first renders, the dropdown opens by itself
 * and the flag is cleared.
 */
import { Component, afterNextRender, inject, input, output, viewChild } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';
import { HeaderDropdownDirective } from '@app/chrome/header-dropdown.directive';
import { Order } from '@app/records/order';
import { SavedAddress } from '@app/records/saved-address';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { NavOrderTypeComponent } from './nav-order-type.component';
import { OrderTypeListComponent } from './order-type-list.component';

/** Shows how and where the guest gets the order, and opens the list of other places to order from. */
@Component({
  selector: 'app-order-type-dropdown',
  imports: [
    HeaderDropdownDirective,
    NavOrderTypeComponent,
    NgbDropdown,
    NgbDropdownMenu,
    NgbDropdownToggle,
    OrderTypeListComponent,
  ],
  template: `
    <div ngbDropdown appHeaderDropdown #dropdown="ngbDropdown" container="body" placement="bottom">
      <button type="button" ngbDropdownToggle id="location-dropdown">
        <app-nav-order-type [order]="order()" />
      </button>
      <div ngbDropdownMenu>
        <app-order-type-list
          (addNewOrderType)="dropdown.close(); addNewOrderType.emit()"
          (startNewOrder)="dropdown.close(); startNewOrder.emit($event)"
        />
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    .dropdown-toggle {
      display: block;
      max-width: 100%;
      min-height: 44px;
      margin-inline: auto;
      padding: 0 4px;
      border: 0;
      border-radius: var(--ov-btn-radius);
      background: none;
    }

    .dropdown-menu {
      padding: 0;
      border: 0;
      box-shadow: var(--ov-shadow);
    }
  `,
})
export class OrderTypeDropdownComponent {
  readonly order = input.required<Order | null>();
  readonly addNewOrderType = output<void>();
  readonly startNewOrder = output<SavedAddress>();

  /**
   * A required query throws when it is read before the view exists, so the constructor can't open
   * the dropdown directly.
   */
  private readonly dropdown = viewChild.required(NgbDropdown);

  constructor() {
    // Taken here because inject() works in the constructor but not in the later callback.
    const { awaitsPlaces } = inject(ChromeService);
    afterNextRender(() => {
      if (awaitsPlaces()) this.dropdown().open();
      // Has to follow the check above, which reads the same signal. It also ends the loader that
      // the nav forms show while the flag is set.
      awaitsPlaces.set(false);
    });
  }
}
