import { Injectable, inject } from '@angular/core';
import { NativeIntegrationService } from '@app/core/platform/native-integration.service';
import { VendorTable } from '@app/core/providers/vendor-table';
import { User } from '@app/records/user';
import { SentryService } from './sentry.service';

/** Tells the error monitoring and the arrival tracking which pages open and which member is signed in. */
@Injectable({ providedIn: 'root' })
export class TrackingService {
  private readonly monitoring = inject(SentryService);
  private readonly arrivals = inject(NativeIntegrationService);
  private readonly vendors = inject(VendorTable);

  pageInitialization(title: string): void {
    this.monitoring.setTransactionName(title);
  }

  userInitialization(user: User, trackingProvider: string): void {
    if (this.vendors.factsOf(trackingProvider).followsGuests) this.arrivals.setRadarUserID(user.userID);
    this.monitoring.setEmail(user.email);
  }
}
