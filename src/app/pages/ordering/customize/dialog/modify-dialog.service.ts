import { Injectable, Injector, inject } from '@angular/core';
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
  private readonly dialogs = inject(DialogService);
  private readonly errors = inject(ErrorService);
  private readonly toast = inject(ToastService);
  private readonly place = inject(OrderPlaceService);
  private isLoadedAhead = false;

  /**
   * `lineID` is the basket line to change. Without it the product gets a new line. Answers null if the dialog
   * couldn't be opened.
   */
  async open(lineID = '', windowClass?: 'modal-fullscreen'): Promise<Dialog | null> {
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
      return dialog;
    } catch (failure) {
      this.toast.danger(this.errors.productError(failure));
      return null;
    }
  }

  /** Downloads the dialog's code, so that the first one opens at once. */
  loadAhead(): void {
    if (this.isLoadedAhead) return;
    this.isLoadedAhead = true;
    load().catch(() => (this.isLoadedAhead = false));
  }
}
