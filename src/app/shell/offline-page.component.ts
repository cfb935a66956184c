import { Component, OnDestroy, inject } from '@angular/core';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { makeInert } from '@app/core/ui/make-inert';
import { AppStore } from '@app/actions/app-store';
import { InitializeOrder } from '@app/actions/order.actions';

/** Covers everything but the toasts while there is no connection. The page below stays as it is. */
@Component({
  selector: 'app-offline-page',
  imports: [EmptyStateComponent],
  host: { role: 'alert' },
  template: `
    <app-empty-state>
      <h1>⚠</h1>
      <h2>No connection to the internet</h2>
      <p>Please connect your device to the internet to use this application</p>
    </app-empty-state>
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      z-index: 110000;
      display: grid;
      overflow: auto;
      /* The brand's colours may not be there yet. */
      background: var(--ion-background-color, #fff);
    }
  `,
})
export class OfflinePageComponent implements OnDestroy {
  private readonly store = inject(AppStore);
  private readonly focused = document.activeElement as HTMLElement | null;
  private readonly uncover = makeInert(
    document.querySelectorAll<HTMLElement>(
      'app-root > :not(app-toast, app-offline-page), body > :not(app-root, [role="status"])',
    ),
  );

  /** The connection is back. The guest goes on with the basket as the vendor holds it now. */
  ngOnDestroy(): void {
    this.uncover();
    this.focused?.focus({ preventScroll: true });
    const { order, user } = this.store.snapshot;
    if (order.order && user.user) this.store.dispatch(new InitializeOrder(user.user.userID));
  }
}
