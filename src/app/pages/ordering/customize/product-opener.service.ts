/*
 * Decides where a product is customized and starts reading it. There are two ways in:
 * `customizeProduct` finds the category itself, and `modifyClicked` takes the one that is open.
 * Both pass the same slug to the reader and to the page, and the dialog and the sheet open while
 * the product may still be loading. `ModifyDialogService` is the state they share, as it does the
 * reading and tells the sheet how that went.
 */
import { Injectable, Injector, inject } from '@angular/core';
import { SetLoading } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { SetCategory } from '@app/actions/menu.actions';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ProgressService } from '@app/core/navigation/progress.service';
import { productSlug } from '@app/core/utility/menu';
import { categorySlug } from '@app/records/menu';
import { Product } from '@app/records/product';
import { OrderPlaceService } from '../order-place.service';
import { MenuProductsService } from '../products/menu-products.service';
import { ModifyDialogService } from './dialog/modify-dialog.service';

/**
 * Imported on demand, so the code of the sheet is downloaded when a product first needs it. The
 * two parts load side by side.
 */
const loadSheet = () =>
  Promise.all([
    import('@app/core/ui/sheet.service'),
    import('@app/pages/ordering/customize/sheet/customize-product-block.component'),
  ]);

/** Opens a product to customize it: in a dialog, in a sheet or on its page, as the brand has set it. */
@Injectable()
export class ProductOpenerService {
  private readonly store = inject(AppStore);
  private readonly injector = inject(Injector);
  private readonly navigation = inject(NavigationService);
  private readonly mode = inject(ModeService);
  private readonly errors = inject(ErrorService);
  private readonly progress = inject(ProgressService);
  private readonly toast = inject(ToastService);
  private readonly place = inject(OrderPlaceService);
  private readonly products = inject(MenuProductsService);
  private readonly modifyModalRef = inject(ModifyDialogService);

  customizeProduct(product: Product, category = this.products.getCategoryFromProduct(product)): void {
    const { order } = this.store.snapshot.order;
    // Without an order there is no restaurant to read from, so the guest has to choose one first.
    if (!order || !category) {
      this.navigation.navigateToLocationsPage();
      return;
    }
    const slug = categorySlug(category);
    this.store.tryRun(new SetCategory(order.location.locationID, order.handoffType, slug));
    // Isn't awaited, so the view opens without delay. It has to come before the sheet, which looks
    // at `isRead` as soon as it is called.
    this.setProduct(product, slug);
    // A product without options is read, but nothing opens.
    if (!product.optionGroups?.length) return;
    // A kiosk gets the page here even if the product has `showAsModal`.
    if (!product.showAsModal || this.mode.mode === 'kiosk') this.openPage(product, slug);
    else if (this.store.snapshot.app.mainSettings?.customization_layout === 'improved') {
      this.useMobileCustomizationModal(product);
    } else {
      this.useWebCustomizationModal();
    }
  }

  /** Does the same for products of the open category. Kiosks always use a dialog. */
  modifyClicked(product: Product): void {
    if (!product.canModify) return;
    const category = this.place.categoryNameSlug();
    if (!product.showAsModal && this.mode.mode !== 'kiosk') {
      this.openPage(product, category);
      return;
    }
    // Starts the reading before the dialog opens, and doesn't wait for it.
    this.modifyModalRef.read(this.place.restaurantID(), category, this.slugOf(product));
    this.modifyModalRef.open('', 'modal-fullscreen');
  }

  /** Reads a product into the store, for the page or dialog in which it is customized. */
  async setProduct(product: Product, category: string): Promise<void> {
    const { order } = this.store.snapshot.order;
    if (!order) {
      this.navigation.navigateToLocationsPage();
      return;
    }
    this.store.dispatch(new SetLoading(true));
    await this.modifyModalRef.read(order.location.locationID, category, this.slugOf(product));
    this.store.dispatch(new SetLoading(false));
  }

  useWebCustomizationModal(): void {
    this.modifyModalRef.open();
  }

  async useMobileCustomizationModal({ name }: Product): Promise<void> {
    // Kept before the first `await`: if another product is read during the download, this call
    // still waits for the result it began with.
    const { isRead } = this.modifyModalRef;
    try {
      const [{ SheetService }, { CustomizeProductBlockComponent }] = await this.progress.download(loadSheet);
      // `SheetService` comes from the injector at this point rather than from a field, because its
      // class is known only after the download.
      await this.injector.get(SheetService).open(CustomizeProductBlockComponent, {
        name,
        cssClass: 'new-modal-content',
        injector: this.injector,
      });
      // The sheet is already open with the name of the product, and closes again if the product
      // couldn't be read.
      if (!(await isRead)) await this.injector.get(SheetService).close(CustomizeProductBlockComponent);
    } catch (failure) {
      // Gets failures of the download as well as those of the sheet and of `isRead`.
      this.toast.danger(this.errors.productError(failure));
    }
  }

  private openPage(product: Product, category: string): void {
    const restaurant = this.place.restaurantID();
    this.navigation.navigateToMenuPage(restaurant, category, this.slugOf(product), 'modify');
  }

  /**
   * The reader and the address of the page must agree on the slug, so both take it from here.
   */
  private slugOf(product: Product): string {
    return productSlug(product, this.place.menu());
  }
}
