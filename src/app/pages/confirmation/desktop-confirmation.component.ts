import { Component } from '@angular/core';
import { FooterComponent } from '@app/core/ui/footer.component';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { ConfirmationBaseComponent } from './confirmation-base.component';
import { HandoffComponent } from './handoff.component';
import { LoadFailureComponent } from './load-failure.component';
import { OrderFeedbackComponent } from './order-feedback.component';
import { OrderStatusComponent } from './order-status.component';
import { ReceiptComponent } from './receipt.component';

@Component({
  selector: 'app-desktop-confirmation',
  imports: [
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
          <app-order-status
            class="ov-card"
            [order]="order"
            [isCompleted]="orderCompleted"
            [isCanceled]="isCanceled"
          />
          @if (!isCanceled) {
            <app-handoff
              class="ov-card"
              [order]="order"
              [isCompleted]="orderCompleted"
              [trackedDelivery]="trackedDelivery"
              (openNav)="openNavigation()"
            />
          }
          <app-order-feedback class="ov-card" [order]="order" />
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
})
export class DesktopConfirmationComponent extends ConfirmationBaseComponent {}
