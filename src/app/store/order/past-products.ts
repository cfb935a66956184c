/*
 * Orders the dishes of a past order again from the menu that the basket's restaurant offers now.
 * Past lines are matched to products by name, each match is loaded in full and rebuilt as a new
 * order line, and the lines go to the vendor one after another. The caller gets one answer, the
 * basket after the last line.
 */
import { Injectable, inject } from '@angular/core';
import { MenuProviderService } from '@app/core/providers/menu-provider.service';
import { orderNameOf, toOrderItem } from '@app/core/utility/order-item';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { Option, Product } from '@app/records/product';
import { Observable, concatMap, from, last, map, startWith, switchMap } from 'rxjs';
import { CurrentBasket } from './current-basket';
import { OpenOrder } from './open-order';

/**
 * Puts the products of a past order into the basket, if another vendor keeps the history. The two have only the
 * names in common.
 */
@Injectable({ providedIn: 'root' })
export class PastProducts {
  private readonly current = inject(CurrentBasket);
  private readonly menus = inject(MenuProviderService);

  /** Products that the restaurant no longer sells are left out. */
  addTo({ vendor, user, basket }: OpenOrder, { items }: Order): Observable<Order> {
    const { location, handoffType, orderID } = basket;
    return this.menus
      .ask((menus) => menus.getMenuByHandoffType(location.locationID, handoffType))
      .pipe(
        switchMap(({ categories }) => {
          const onSale = categories
            .flatMap(({ products }) => products)
            .filter((each) => each.currentlyAvailable);
          // Both concatMaps wait for one line before they begin the next, so the lines keep their
          // order. If no name matches, nothing is sent, and startWith(basket) gives last() the
          // unchanged basket instead of an EmptyError.
          return from(
            items.flatMap((past) => {
              const product = onSale.find(({ name }) => name === past.name);
              return product ? { past, product } : [];
            }),
          );
        }),
        concatMap(({ past, product }) =>
          this.current.getProduct(basket, product).pipe(map((complete) => toLine(complete, past))),
        ),
        concatMap((line) => vendor.addToOrder(line, orderID, user.userID)),
        map((changed) => changed ?? basket),
        startWith(basket),
        last(),
      );
  }
}

/** A topping for half a flatbread is sold by its places. */
function soldOptions(option: Option): Option[] {
  const [places] = option.optionGroups;
  return places?.displayType === 'half-and-half' ? places.options : [option];
}

function toLine(product: Product, { options, quantity, instructions }: OrderItem): OrderItem {
  const names = options.map(({ name }) => name);
  const chosen = (product.optionGroups ?? []).flatMap((group): Option[] => {
    const again = group.options.flatMap(soldOptions).filter((option) => names.includes(orderNameOf(option)));
    // If none of a required group's options is found again by name, its defaults are chosen
    // instead. An optional group stays empty. With minRequired 1 and a past "Corn" that is gone,
    // the option marked isDefault is taken.
    return again.length || !group.minRequired ? again : group.options.filter(({ isDefault }) => isDefault);
  });
  return toOrderItem(product, chosen, quantity, null, null, instructions);
}
