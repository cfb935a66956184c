import { Injectable, inject } from '@angular/core';
import { PlatformService } from './platform.service';

/** Lets the phone's app store ask for a rating. The store decides how often it really asks. */
@Injectable({ providedIn: 'root' })
export class StoreReviewService {
  private readonly isNative = inject(PlatformService).isNative;

  async request(): Promise<void> {
    if (!this.isNative) return;
    const { InAppReview } = await import('@capacitor-community/in-app-review');
    await InAppReview.requestReview();
  }
}
