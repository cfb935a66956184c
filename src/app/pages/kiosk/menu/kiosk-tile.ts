import { Directive, input, output } from '@angular/core';
import { Product } from '@app/integrations/records/product';

/** What the tiles of a kiosk's menu take, and what they tell: the page decides what a tap does. */
@Directive()
export abstract class KioskTile {
  readonly imageURL = input<string | null>();
  /** Of a category. */
  readonly title = input<string | null>('');
  readonly description = input<string | null>();
  readonly isProduct = input(false, { transform: (value: unknown) => !!value });
  readonly product = input<Product>();
  /** Id of the product that is just being added. */
  readonly productLoading = input('');
  readonly isSkeleton = input(false);

  readonly clickedCard = output<void>();
  readonly addToOrder = output<Event | void>();
  readonly modifyProduct = output<void>();

  protected get name(): string {
    return (this.isProduct() ? this.product()?.name : this.title()) ?? '';
  }

  protected get canAdd(): boolean {
    const product = this.product();
    return !!product && !product.requiresModification && product.priceCents > 0;
  }

  cardClicked(): void {
    this.clickedCard.emit();
  }

  addClicked(event?: Event): void {
    event?.stopPropagation();
    this.addToOrder.emit(event);
  }

  modifyClicked(): void {
    this.modifyProduct.emit();
  }

  stopPropagation(event: Event): void {
    event.stopPropagation();
  }
}
