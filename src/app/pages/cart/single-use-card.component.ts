/*
 * Offers the products of one category that the order doesn't contain yet and adds them on a click.
 * A category with several products opens and closes a list, while a single product is added at
 * once. The id of a product stays in a signal until its request ends, so several can be under way
 * side by side, and a toast tells how each one went.
 */
import { Component, inject, input, signal } from '@angular/core';
import { notInOrder } from '@app/core/utility/menu';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { toOrderItem } from '@app/core/utility/order-item';
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { MenuService } from '@app/pages/ordering/menu.service';
import { AppStore } from '@app/actions/app-store';
import { AddSingleUseItemToOrder } from '@app/actions/order.actions';
import { finalize } from 'rxjs';

/** Offers cutlery, napkins and the like if they aren't in the basket yet. */
@Component({
  selector: 'app-single-use-card',
  imports: [AmountPipe, BusyButtonComponent],
  templateUrl: './single-use-card.component.html',
  styleUrl: './single-use-card.component.scss',
})
export class SingleUseCardComponent {
  readonly singleUseCategory = input.required<Category>();

  private readonly store = inject(AppStore);
  private readonly menuService = inject(MenuService);
  private readonly toast = inject(ToastService);

  private readonly order = this.store.selectSignal(({ order }) => order.order);
  protected readonly isCollapsed = signal(true);
  /** The ids of the products that are being added. */
  protected readonly adding = signal<string[]>([]);

  protected get offered(): Product[] {
    // The template gets an empty list if there is nothing to compare.
    return notInOrder(this.singleUseCategory().products, this.order()) ?? [];
  }

  /** If there is only one product, it is added without showing a list. */
  protected categoryAdd(): void {
    // Counts the whole category, not what is still offered: with two products, one of them in the
    // basket, a click still opens the list. The category must have at least one product.
    const { name, products } = this.singleUseCategory();
    if (products.length > 1) this.isCollapsed.set(!this.isCollapsed());
    else this.productAdd(products[0], name);
  }

  /**
   * The second name is only for the toast. A category's single product is announced by the
   * category's name.
   */
  protected productAdd(product: Product, addedName = product.name): void {
    const { productID } = product;
    // Signals compare by identity, so a new array is needed for the view to notice.
    this.adding.update((adding) => [...adding, productID]);
    // finalize clears the id after success and failure alike, so a failed product can be told from
    // one still being added.
    this.store
      .dispatch(new AddSingleUseItemToOrder(toOrderItem(product, [], 1, null, this.menuService.userName)))
      .pipe(finalize(() => this.adding.update((adding) => adding.filter((other) => other !== productID))))
      .subscribe({
        next: () => this.toast.success(`${addedName} added to cart`),
        error: (failure) => this.toast.danger(failureText(failure)),
      });
  }
}
