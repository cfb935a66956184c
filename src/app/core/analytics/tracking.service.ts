import { Injectable, inject } from '@angular/core';
import { User } from '@app/records/user';
import { SentryService } from './sentry.service';

/** Tells the error monitoring which pages open and which member is signed in. */
@Injectable({ providedIn: 'root' })
export class TrackingService {
  private readonly monitoring = inject(SentryService);

  pageInitialization(title: string): void {
    this.monitoring.setTransactionName(title);
  }

  userInitialization(user: User): void {
    this.monitoring.setEmail(user.email);
  }
}
