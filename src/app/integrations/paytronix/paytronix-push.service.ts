/*
 * Registers the phone for messages and passes its address on to Paytronix. These are two separate
 * paths: registerApp asks for permission and starts the registration, while the address arrives
 * later at the listener set in the constructor, which sends it with details of the app and device.
 * On Android the service also shows messages that arrive while the app is open.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { DeviceService } from '@app/core/platform/device.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { PushNotificationsService } from '@app/core/platform/push-notifications.service';
import { Observable, forkJoin, defer, map, of, switchMap } from 'rxjs';
import { PaytronixAPIService } from './paytronix-api.service';
import { PaytronixSessionService } from './paytronix-session.service';

/** Lets Paytronix send messages to the phones of members. */
@Injectable({ providedIn: 'root' })
export class PaytronixPushService {
  private readonly api = inject(PaytronixAPIService);
  private readonly session = inject(PaytronixSessionService);
  private readonly directus = inject(DirectusService);
  private readonly device = inject(DeviceService);
  private readonly push = inject(PushNotificationsService);

  constructor() {
    // The listener is set in the constructor so that it is there before registerApp can call
    // register.
    this.push.onRegistered((token) =>
      this.sendAddress(token).subscribe({
        // A failure here is only logged; registerApp may already have answered true.
        error: () => console.warn('Paytronix doesn’t know this phone’s address for messages.'),
      }),
    );
    // While the app is open, Android shows no messages by itself.
    if (inject(PlatformService).name === 'android') this.push.onReceived((data) => this.show(data));
  }

  /**
   * True means that register has finished, not that Paytronix has the address. The account's data
   * is dropped, but if that request fails, the phone isn't registered. Refused permission gives
   * false, as does a null answer from asMember.
   */
  readonly registerApp = (): Observable<boolean> => {
    if (!this.push.isSupported) return of(false);
    return this.session
      .asMember(({ accessToken, accountID }) =>
        defer(async () => (await this.push.isAllowed()) || this.push.requestPermission()).pipe(
          switchMap((isAllowed) =>
            isAllowed
              ? this.api.getAccountInfo(accessToken, accountID).pipe(
                  switchMap(() => this.push.register()),
                  map(() => true),
                )
              : of(false),
          ),
        ),
      )
      .pipe(map((isRegistered) => isRegistered ?? false));
  };

  private sendAddress(token: string): Observable<unknown> {
    return this.session.asMember(({ cardNumber }) =>
      forkJoin([
        this.directus.getPaytronixSettings(),
        defer(() => this.device.getApp()),
        defer(() => this.device.getDetails()),
      ]).pipe(
        switchMap(([settings, app, { operatingSystem, osVersion, model }]) => {
          // Every system other than 'ios' gets the Android integration.
          const integration =
            operatingSystem === 'ios'
              ? settings?.ios_push_integration_id
              : settings?.android_push_integration_id;
          const details = {
            os: operatingSystem,
            osversion: osVersion,
            device: model,
            merchantId: settings?.merchant_id,
            integrator: 'Orvanta',
            version: app.version,
          };
          // Joins the entries in the order in which they are written above, such as
          // "os=android|osversion=15|device=Pixel". Renaming or moving a key changes the text that
          // Paytronix receives.
          const integrationDetail = Object.entries(details)
            .map((detail) => detail.join('='))
            .join('|');
          return this.api.editExternalAccounts({
            operation: 'set',
            constrainByIntegration: integration,
            externalAccounts: [{ appIdentifier: app.id, integrationDetail, accountCode: token, integration }],
            printedCardNumber: cardNumber,
          });
        }),
      ),
    );
  }

  /** Flybuy's messages are for the app alone. */
  private show(data?: Record<string, string>): void {
    if (!data || data['message_source'] === 'flybuy') return;
    // The data holds texts: '5000' gives 5000, while a missing, unreadable or zero value gives
    // 2000.
    const delay = Number(data['time_to_live']) || 2000;
    this.push.show(data['title'] || 'Notification', data['message'] ?? '', delay);
  }
}
