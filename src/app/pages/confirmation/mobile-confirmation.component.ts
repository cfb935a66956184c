import { Component, inject } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FooterComponent } from '@app/core/ui/footer.component';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { ArrivalComponent } from './arrival.component';
import { ConfirmationBaseComponent } from './confirmation-base.component';
import { HandoffComponent } from './handoff.component';
import { LoadFailureComponent } from './load-failure.component';
import { OrderFeedbackComponent } from './order-feedback.component';
import { OrderStatusComponent } from './order-status.component';
import { ReceiptComponent } from './receipt.component';

@Component({
  selector: 'app-mobile-confirmation',
  imports: [
    ArrivalComponent,
    BusyButtonComponent,
    FooterComponent,
    HandoffComponent,
    LoadFailureComponent,
    OrderFeedbackComponent,
    OrderStatusComponent,
    PromotionalContentComponent,
    ReceiptComponent,
  ],
  template: `
    @if (app().navbarSettings) {
      @let order = displayConfirmation;
      <div class="column">
        @if (cannotLoadOrder) {
          <app-load-failure [reloading]="reloading" (reloadClick)="reloadOrder()" />
        } @else {
          @if (order?.isManualFire) {
            <section class="check-in ov-card">
              <h2>Check-In</h2>
              <p>Let us know that you are here so we can start making your order.</p>
              <button type="button" class="ov-primary-btn" [appBusy]="isFiring" (click)="fireOrder()">
                I'm Here!
              </button>
            </section>
          }
          <app-order-status
            class="ov-card"
            [order]="order"
            [isCompleted]="orderCompleted"
            [isCanceled]="isCanceled"
            [isCompact]="true"
          />
          @if (!isCanceled) {
            <app-handoff
              class="ov-card"
              [order]="order"
              [isCompleted]="orderCompleted"
              [trackedDelivery]="trackedDelivery"
              [isCompact]="true"
              (openNav)="openNavigation()"
            />
          }
          @if (order && isAwaited) {
            <app-arrival [order]="order" />
          }
          @if (platform.name === 'web') {
            <app-order-feedback class="ov-card" [order]="order" />
          }
          @if (app().promotionalContent?.confirm_promotion_background) {
            <app-promotional-content promoSection="confirm" />
          }
          <app-receipt [order]="order" [isStarting]="isStarting" (newOrderClick)="newOrderClicked()" />
        }
      </div>
      @if (app().showFooter) {
        <app-footer />
      }
    }
  `,
  styleUrl: './column.scss',
  styles: `
    .check-in {
      display: grid;
      gap: var(--ov-space-2);
      padding: var(--ov-space-3) var(--ov-space-2);
      text-align: center;
    }
  `,
})
export class MobileConfirmationComponent extends ConfirmationBaseComponent {
  protected readonly platform = inject(PlatformService);

  /** An order that the kitchen doesn't have yet needs the check-in first. */
  protected get isAwaited(): boolean {
    return !this.orderCompleted && !this.isCanceled && !this.displayConfirmation?.isManualFire;
  }
}
