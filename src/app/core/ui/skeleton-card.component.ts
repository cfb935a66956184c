/*
 * Takes switches for the parts and the layout of a placeholder card and works out whether the
 * standard layout applies. Screen readers skip the whole element.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';

/** Shows the shape of a card while its content loads. */
@Component({
  selector: 'app-skeleton-card',
  imports: [NgTemplateOutlet],
  templateUrl: './skeleton-card.component.html',
  styleUrl: './skeleton-card.component.scss',
  host: { 'aria-hidden': 'true' },
})
export class SkeletonCardComponent {
  readonly image = input(true);
  readonly title = input(true);
  readonly subtitle = input(true);
  readonly description = input(true);
  readonly button = input(true);

  /** Ignored if another layout is set. */
  readonly standardCard = input(true);
  /**
   * These layouts are off unless the caller sets them, and nothing here keeps two of them from
   * being on together.
   */
  readonly rewardCheckout = input(false);
  readonly modifierCard = input(false);
  readonly paymentCheckout = input(false);
  readonly cartProduct = input(false);
  readonly payment = input(false);
  readonly productImage = input(false);
  readonly menuChip = input(false);
  readonly messageNotification = input(false);
  readonly orderType = input(false);
  readonly productCard = input(false);

  /**
   * The standard layout is on by default, so a caller only has to set the other one: with
   * `productCard` true the list contains true and this gives false. A new layout input has to join
   * the list, or the standard card would still count as chosen beside it.
   */
  protected get isStandard(): boolean {
    const others = [
      this.rewardCheckout(),
      this.modifierCard(),
      this.paymentCheckout(),
      this.cartProduct(),
      this.payment(),
      this.productImage(),
      this.menuChip(),
      this.messageNotification(),
      this.orderType(),
      this.productCard(),
    ];
    return this.standardCard() && !others.includes(true);
  }
}
