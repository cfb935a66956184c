import { Injectable, inject } from '@angular/core';
import { SentryService } from '@app/core/analytics/sentry.service';
import { DeviceService } from '@app/core/platform/device.service';
import { NativeIntegrationService } from '@app/core/platform/native-integration.service';
import { OneSignalService } from '@app/core/platform/onesignal.service';
import { User } from '@app/records/user';

/** Tells the services for messages, arrivals and error reports who uses the app. */
@Injectable({ providedIn: 'root' })
export class Introduction {
  private readonly device = inject(DeviceService);
  private readonly arrivals = inject(NativeIntegrationService);
  private readonly oneSignal = inject(OneSignalService);
  private readonly monitoring = inject(SentryService);

  introduce(user: User): void {
    // A member's id can be the token that opens the account, so nobody outside gets it.
    this.device.getID().then((deviceID) => this.arrivals.setRadarUserID(deviceID));
    if (user.isGuest) return;
    this.oneSignal.sendTags(tagsOf(user));
    this.monitoring.setEmail(user.email);
  }

  /** The phone's next guest gets no messages meant for the member. */
  takeBack(): void {
    // Tags without a value are removed.
    this.oneSignal.sendTags(tagsOf({}));
    this.monitoring.setEmail(undefined);
  }
}

function tagsOf(user: Partial<User>) {
  return {
    first_name: user.firstName,
    last_name: user.lastName,
    email: user.email,
    'email_opt-in': user.emailOptIn,
    phone: user.phoneNumber,
    'sms_opt-in': user.sMSOptIn,
  };
}
