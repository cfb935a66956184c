import { Directive, input, output } from '@angular/core';
import { Product } from '@app/records/product';

/** The inputs and outputs that all tiles of a kiosk's menu share. The page decides what a tap does. */
@Directive()
export abstract class KioskTile {
  readonly imageURL = input<string | null>();
  /** The name of a category. */
  readonly title = input<string | null>('');
  readonly description = input<string | null>();
  readonly isProduct = input(false, { transform: (value: unknown) => !!value });
  readonly product = input<Product>();
  /** The id of the product that is being added. */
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
