import { Injectable, inject } from '@angular/core';
import { PlatformService } from './platform.service';

/** Lets the phone's app store ask for a rating, as often as the store thinks right. */
@Injectable({ providedIn: 'root' })
export class StoreReviewService {
  private readonly isNative = inject(PlatformService).isNative;

  async request(): Promise<void> {
    if (!this.isNative) return;
    const { InAppReview } = await import('@capacitor-community/in-app-review');
    await InAppReview.requestReview();
  }
}
