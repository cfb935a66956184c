import { DestroyRef, Directive, inject } from '@angular/core';
import { Subscription } from 'rxjs';

/** Base of components that follow streams: what they put into `subs` ends with them. */
@Directive()
export abstract class SubscriptionComponent {
  protected readonly subs: Subscription[] = [];

  constructor() {
    inject(DestroyRef).onDestroy(() => this.subs.forEach((subscription) => subscription.unsubscribe()));
  }
}
