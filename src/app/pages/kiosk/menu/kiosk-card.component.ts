/*
 * Draws a category or a product as a tile and turns taps into the outputs of its base class. The
 * host listens for clicks on the whole tile and ignores them while it is a skeleton. The button
 * around the name has no handler, so its click rises to the host, whereas Customize stops its
 * event to keep one tap from counting twice.
 */
import { Component, TemplateRef, inject, viewChild } from '@angular/core';
import { DialogService } from '@app/core/ui/dialog.service';
import { AllergenIconsComponent } from '@app/pages/ordering/products/allergen-icons.component';
import { AppStore } from '@app/actions/app-store';
import { KioskTile } from './kiosk-tile';
import { KioskTileButtonsComponent } from './kiosk-tile-buttons.component';
import { KioskTileFrameComponent } from './kiosk-tile-frame.component';

/** A tile that is one large button. If the product can be customized it opens, else it is added. */
@Component({
  selector: 'app-kiosk-card',
  imports: [AllergenIconsComponent, KioskTileButtonsComponent, KioskTileFrameComponent],
  template: `
    <app-kiosk-tile-frame
      [isSkeleton]="isSkeleton()"
      [isProduct]="isProduct()"
      [name]="name"
      [imageURL]="imageURL()"
      [isLazy]="true"
    >
      @if (isProduct()) {
        <app-allergen-icons onPicture [allergenList]="product()?.allergenInfo" />
      }
      <div>
        @if (settings(); as settings) {
          @if (isProduct() || settings.show_category_name) {
            <h3>
              <button type="button">{{ name }}</button>
            </h3>
          }
        }
        @if (isProduct() && product(); as product) {
          <app-kiosk-tile-buttons
            [product]="product"
            [canAdd]="canAdd"
            [showsPrice]="!!settings()"
            [isAdding]="productLoading() === product.productID"
            (addClick)="addClicked($event)"
            (modifyClick)="stopPropagation($event); modifyClicked()"
          />
        }
      </div>
    </app-kiosk-tile-frame>
    <ng-template #infoModal>
      <p class="p-4 m-0">{{ about }}</p>
    </ng-template>
  `,
  styleUrl: './kiosk-tile.scss',
  host: { class: 'ov-card', '(click)': 'isSkeleton() || choose()' },
})
export class KioskCardComponent extends KioskTile {
  private readonly dialogs = inject(DialogService);
  /**
   * Until the settings are there, the tile has no heading and its buttons are told to show no
   * price.
   */
  protected readonly settings = inject(AppStore).selectSignal(({ app }) => app.mainSettings);
  /**
   * Can be read once the view exists, as a required query throws before that.
   */
  private readonly infoModalRef = viewChild.required<TemplateRef<unknown>>('infoModal');

  protected get about(): string {
    const { longDesc, shortDesc, seoDescription } = this.product() ?? {};
    // Empty texts are skipped too, so a longDesc of '' with a shortDesc of 'Hot' gives 'Hot'. A
    // tile without a product falls through to its own description.
    return longDesc || shortDesc || seoDescription || this.description() || '';
  }

  openInfoModal(event: Event): void {
    // A click from inside the tile would otherwise reach the host and choose the product as well.
    event.stopPropagation();
    event.preventDefault();
    this.dialogs.closeAll();
    this.dialogs.open(this.infoModalRef(), { windowClass: 'card-info-modal' });
  }

  protected choose(): void {
    // Categories take the second way, and so does a tile whose product isn't set.
    if (this.isProduct() && this.product()?.canModify) this.modifyClicked();
    else this.cardClicked();
  }
}
