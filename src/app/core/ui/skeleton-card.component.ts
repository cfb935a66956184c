import { NgTemplateOutlet } from '@angular/common';
import { Component, Input } from '@angular/core';

/** Has the shape of what is being loaded. */
@Component({
  selector: 'app-skeleton-card',
  imports: [NgTemplateOutlet],
  templateUrl: './skeleton-card.component.html',
  styleUrl: './skeleton-card.component.scss',
  host: { 'aria-hidden': 'true' },
})
export class SkeletonCardComponent {
  @Input() image = true;
  @Input() title = true;
  @Input() subtitle = true;
  @Input() description = true;
  @Input() button = true;

  /** Gives way to any other layout. */
  @Input() standardCard = true;
  @Input() rewardCheckout = false;
  @Input() modifierCard = false;
  @Input() paymentCheckout = false;
  @Input() cartProduct = false;
  @Input() payment = false;
  @Input() productImage = false;
  @Input() menuChip = false;
  @Input() messageNotification = false;
  @Input() orderType = false;
  @Input() productCard = false;

  protected get isStandard(): boolean {
    const others = [
      this.rewardCheckout,
      this.modifierCard,
      this.paymentCheckout,
      this.cartProduct,
      this.payment,
      this.productImage,
      this.menuChip,
      this.messageNotification,
      this.orderType,
      this.productCard,
    ];
    return this.standardCard && !others.includes(true);
  }
}
