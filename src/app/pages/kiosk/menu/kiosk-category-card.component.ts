import { Component } from '@angular/core';
import { NgbPopover } from '@ng-bootstrap/ng-bootstrap/popover';
import { KioskTile } from './kiosk-tile';
import { KioskTileButtonsComponent } from './kiosk-tile-buttons.component';
import { KioskTileFrameComponent } from './kiosk-tile-frame.component';

/** A large tile for a category or, with `isProduct`, for a product. */
@Component({
  selector: 'app-kiosk-category-card, app-kiosk-product-card',
  imports: [KioskTileButtonsComponent, KioskTileFrameComponent, NgbPopover],
  templateUrl: './kiosk-category-card.component.html',
  styleUrl: './kiosk-tile.scss',
  host: { class: 'ov-card', '(click)': 'isProduct() || isSkeleton() || cardClicked()' },
})
export class KioskCategoryCardComponent extends KioskTile {}

/** The same component under a name for products. */
export { KioskCategoryCardComponent as KioskProductCardComponent };
