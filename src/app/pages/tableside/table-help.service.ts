import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { DialogService } from '@app/core/ui/dialog.service';
import { AppStore } from '@app/actions/app-store';

/** Calls the restaurant's crew to the guest's table. */
@Injectable({ providedIn: 'root' })
export class TableHelpService {
  private readonly dialogs = inject(DialogService);
  private readonly store = inject(AppStore);

  needHelpClicked(): void {
    // Until there is an order, the restaurant is known from the table's code.
    const { order } = this.store.snapshot.order;
    const locationID = order?.location.locationID ?? remembered.tableLocation.get();
    this.dialogs.closeAll();
    this.dialogs.open(
      import('./call-server.component').then((file) => file.CallServerComponent),
      { inputs: { locationID }, on: { submitted: () => this.confirm() } },
    );
  }

  private confirm(): void {
    this.dialogs.closeAll();
    this.dialogs.open(import('./help-confirmation.component').then((file) => file.HelpConfirmationComponent));
  }
}
