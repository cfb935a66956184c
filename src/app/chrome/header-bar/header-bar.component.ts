/*
 * Chooses the bar by chrome.layout and passes its own inputs on to it; a layout without a case
 * draws nothing. The computer's bar takes just the way back, the table's also title, user and
 * order, and the phone's has the guest's messages in place of the title. The two outputs fire for
 * the phone's bar alone. The table's bar is loaded apart, and until it is there a placeholder of
 * the same height and colour keeps the page from jumping.
 */
import { Component, inject, input, output } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';
import { InboxMessage } from '@app/records/inbox-message';
import { isLoaded } from '@app/core/network/load-part';
import { Order } from '@app/records/order';
import { SavedAddress } from '@app/records/saved-address';
import { User } from '@app/records/user';
import { EMPTY, of } from 'rxjs';
import { DesktopHeaderBarComponent } from './desktop-header-bar.component';
import { MobileHeaderBarComponent } from './mobile-header-bar.component';
import { TablesideHeaderBarComponent } from './tableside-header-bar.component';

/** The bar right above the page. Kiosks have none. */
@Component({
  selector: 'app-header-bar',
  imports: [DesktopHeaderBarComponent, MobileHeaderBarComponent, TablesideHeaderBarComponent],
  template: `
    @switch (chrome.layout) {
      @case ('mobile') {
        <app-mobile-header-bar
          [routeBack]="routeBack()"
          [user]="user()"
          [order]="order()"
          [inboxMessages]="inboxMessages()"
          (addNewOrderType)="addNewOrderType.emit()"
          (startNewOrder)="startNewOrder.emit($event)"
        />
      }
      @case ('desktop') {
        <app-desktop-header-bar [routeBack]="routeBack()" />
      }
      @case ('tableside') {
        @defer (when hasLoadedTableBar()) {
          <app-tableside-header-bar
            [title]="title()"
            [routeBack]="routeBack()"
            [user]="user()"
            [order]="order()"
          />
        } @placeholder {
          <div class="place"></div>
        }
      }
    }
  `,
  styles: `
    .place {
      height: calc(56px + var(--ion-safe-area-top));
      background: var(--ion-color-secondary);
    }
  `,
})
export class HeaderBarComponent {
  /**
   * Shown at tables only; the other bars don't take it.
   */
  readonly title = input<string | null>(null);
  /** The address that the back button leads to; "" hides the button. */
  readonly routeBack = input('');
  readonly user = input<User | null>(null);
  readonly order = input<Order | null>(null);
  readonly inboxMessages = input<InboxMessage[] | null>(null);
  /** The guest wants to order in another way. */
  readonly addNewOrderType = output<void>();
  /** The guest wants to order from this earlier place again. */
  readonly startNewOrder = output<SavedAddress>();

  /**
   * Has to stand above hasLoadedTableBar, whose initial value reads the layout from it: fields are
   * set in the order in which they are written.
   */
  protected readonly chrome = inject(ChromeService);
  /** Only guests at tables need it. */
  protected readonly hasLoadedTableBar = isLoaded(
    () => import('./tableside-header-bar.component'),
    this.chrome.layout === 'tableside' ? of(null) : EMPTY,
  );
}
