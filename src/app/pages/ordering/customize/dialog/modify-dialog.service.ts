import { Injectable, Injector, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { SetProduct } from '@app/actions/menu.actions';
import { ErrorService } from '@app/core/messages/error.service';
import { ToastService } from '@app/core/messages/toast.service';
import { loadPart } from '@app/core/network/load-part';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { OrderPlaceService } from '@app/pages/ordering/order-place.service';
import { firstValueFrom } from 'rxjs';

const load = () =>
  firstValueFrom(
    loadPart(() => import('./modify-modal.component').then((file) => file.ModifyModalComponent), 3),
  );

/** Opens the dialog in which the selected product is customized. */
@Injectable()
export class ModifyDialogService {
  private readonly injector = inject(Injector);
  private readonly store = inject(AppStore);
  private readonly dialogs = inject(DialogService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly place = inject(OrderPlaceService);
  private isLoadedAhead = false;
  /** Whether there is a product to customize. */
  isRead = Promise.resolve(true);

  /** Reads a product into the store, for the page, dialog or sheet in which it is customized. */
  async read(restaurant: string, category: string, product: string): Promise<void> {
    const handoff = this.place.selectedHandoffType();
    const reading = this.store.dispatch(new SetProduct(restaurant, category, product, handoff));
    this.isRead = firstValueFrom(this.place.whileSetting(reading)).then(
      () => true,
      (failure) => {
        this.tell(failure);
        return false;
      },
    );
    await this.isRead;
  }

  /**
   * `lineID` is the basket line to change. Without it the product gets a new line. Answers null if the dialog
   * couldn't be opened.
   */
  async open(lineID = '', windowClass?: 'modal-fullscreen'): Promise<Dialog | null> {
    const { isRead } = this;
    const { page } = this.place;
    this.dialogs.closeAll();
    try {
      const dialog: Dialog | null = await this.dialogs.open(load(), {
        injector: this.injector,
        windowClass,
        inputs: { basketProdID: lineID, isLoading: this.place.settingProduct },
        on: { closeModal: () => dialog?.close() },
        unless: () => this.place.page !== page,
      });
      // A message has said why.
      isRead.then((isThere) => isThere || dialog?.close());
      return dialog;
    } catch (failure) {
      this.tell(failure);
      return null;
    }
  }

  /** Downloads the dialog's code, so that the first one opens at once. */
  loadAhead(): void {
    if (this.isLoadedAhead) return;
    this.isLoadedAhead = true;
    load().catch(() => (this.isLoadedAhead = false));
  }

  private tell(failure: unknown): void {
    this.toast.danger(this.errors.productError(failure));
  }
}
