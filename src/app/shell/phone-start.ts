import { Injector } from '@angular/core';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { followBackKey } from '@app/core/platform/back-key';
import { PhoneScreenService } from '@app/core/platform/phone-screen.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { StoreUpdateService } from '@app/core/platform/store-update.service';
import { remembered } from '@app/core/storage/remembered';
import { DialogService } from '@app/core/ui/dialog.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { AppUpdaterComponent } from '@app/pages/updater/app-updater.component';
import { fullScreen } from '@app/pages/updater/full-screen';
import { AppStore } from '@app/actions/app-store';
import { followAwaitedOrder } from './awaited-order';
import { keepBegunOrder } from './begun-order';

/** Looks for a new release in the app store first, then opens the screen that looks for new versions. */
export async function startOnPhone(injector: Injector): Promise<void> {
  // Before anything looks for the basket.
  keepBegunOrder(injector);
  const backButton = injector.get(BackButtonService);
  followBackKey(() => backButton.isAtStart);
  // Dialogs wait until the screen for new versions lets the guest in.
  let letIn = () => {};
  injector.get(DialogService).ready = new Promise((resolve) => (letIn = resolve));
  followAwaitedOrder(injector);
  await injector
    .get(StoreUpdateService)
    .installAtOnce()
    .catch((error) => console.error('The store could not update the app:', error));
  await injector
    .get(SheetService)
    .open(AppUpdaterComponent, { ...fullScreen, name: 'App Update', inputs: { letIn } });

  injector
    .get(AppStore)
    .whenSet(({ app }) => app.branding)
    .subscribe(() => {
      injector.get(PhoneScreenService).fitToApp();
      // Olo asks for the platform that an order comes from.
      remembered.oloMode.set(injector.get(PlatformService).name);
    });
}
