import { Injectable } from '@angular/core';
import { hasPlugin } from './has-plugin';

/** Lets the phone's app store ask for a rating. The store decides how often it really asks. */
@Injectable({ providedIn: 'root' })
export class StoreReviewService {
  async request(): Promise<void> {
    if (!hasPlugin('InAppReview')) return;
    const { InAppReview } = await import('@capacitor-community/in-app-review');
    await InAppReview.requestReview();
  }
}
