/*
 * Takes the app id from the store's main settings and, if there is one, registers with OneSignal.
 * The answer comes after the registration has finished, and a registration that fails reaches the
 * caller as an error.
 */
import { Injectable, inject } from '@angular/core';
import { OneSignalService } from '@app/core/platform/onesignal.service';
import { MessagingProvider } from '@app/records/providers/messaging-provider';
import { AppStore } from '@app/actions/app-store';
import { switchMap } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class OneSignalMessagingService implements MessagingProvider {
  readonly key = 'onesignal';

  private readonly store = inject(AppStore);
  private readonly oneSignal = inject(OneSignalService);

  /** Also answers true if there is nothing to register with. */
  registerApp() {
    return this.store
      .whenSet(({ app }) => app.mainSettings)
      .pipe(
        switchMap(async ({ onesignal_app_id: appID }) => {
          if (appID) await this.oneSignal.register(appID);
          return true;
        }),
      );
  }
}
