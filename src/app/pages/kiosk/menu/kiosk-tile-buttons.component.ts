/*
 * Shows a product's price and up to two buttons, and reports taps to the parent without acting on
 * them. Customize depends on the product itself, whereas Add and its busy state are decided by the
 * parent. A price of 0 cents or less is shown as PRICE VARIES, and 1 cent is already shown as an
 * amount.
 */
import { Component, input, output } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { Product } from '@app/records/product';

/** The price of a product, and the buttons to add or customize it. */
@Component({
  selector: 'app-kiosk-tile-buttons',
  imports: [AmountPipe, BusyButtonComponent],
  template: `
    @if (showsPrice()) {
      <p>
        @if (product().priceCents > 0) {
          {{ product().priceCents | amount: 'USD' }}
        } @else {
          PRICE VARIES
        }
      </p>
    }
    <div>
      @if (product().canModify) {
        <button type="button" class="ov-primary-btn-outline" (click)="modifyClick.emit($event)">
          Customize
        </button>
      }
      @if (canAdd()) {
        <button type="button" class="ov-primary-btn" [appBusy]="isAdding()" (click)="addClick.emit($event)">
          Add
        </button>
      }
    </div>
  `,
  styles: `
    p {
      margin: 0;
    }

    div {
      display: var(--kiosk-buttons, flex);
      flex-wrap: wrap;
      gap: var(--ov-space-1);
      margin-top: var(--ov-space-1);
    }

    button {
      flex: 1 1 100%;

      @media (min-width: 1200px) {
        flex-basis: 0;
      }
    }
  `,
})
export class KioskTileButtonsComponent {
  readonly product = input.required<Product>();
  /**
   * Not derived here from the product. KioskTile has a getter of the same name that demands a
   * price above 0 and no required modification.
   */
  readonly canAdd = input.required<boolean>();
  readonly isAdding = input.required<boolean>();
  readonly showsPrice = input(true);
  /**
   * Carries the DOM event, so that a listener can stop it from bubbling to a clickable tile.
   * KioskTile.addClicked does that.
   */
  readonly addClick = output<Event>();
  readonly modifyClick = output<Event>();
}
