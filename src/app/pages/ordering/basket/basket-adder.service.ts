import { Injectable, inject } from '@angular/core';
import { HapticsService } from '@app/core/platform/haptics.service';
import { ToastService } from '@app/core/messages/toast.service';
import { OrderItem } from '@app/integrations/records/order-item';
import { Product } from '@app/integrations/records/product';
import { ProviderError } from '@app/integrations/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { AddToOrder } from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';
import { nameInGroup } from '@app/store/order/name-in-group';
import { CurrentMember } from '@app/store/user/current-member';
import { Observable, defer, switchMap, takeUntil, tap } from 'rxjs';
import { AgeCheckService } from './age-check.service';

/** The guest said to be too young, or didn't answer. */
export class AgeRefusal extends ProviderError {
  constructor() {
    super('Must be 21 or older to order alcohol');
  }
}

/** Puts products into the basket, and tells the guest. */
@Injectable({ providedIn: 'root' })
export class BasketAdderService {
  private readonly store = inject(AppStore);
  private readonly ageCheck = inject(AgeCheckService);
  private readonly toast = inject(ToastService);
  private readonly haptics = inject(HapticsService);
  private readonly member = inject(CurrentMember);

  /** Fails, too, when a guest may not buy alcohol. */
  addIfOldEnough(product: Product, item: OrderItem): Observable<unknown> {
    return defer(() => this.ageCheck.passes(product)).pipe(
      switchMap((isOldEnough) => {
        if (isOldEnough) return this.add(product, item);
        throw new AgeRefusal();
      }),
    );
  }

  add(product: Product, item: OrderItem): Observable<unknown> {
    return this.store.dispatch(new AddToOrder(item)).pipe(
      // A sign-out ends it with the member's basket.
      takeUntil(this.member.left$),
      tap(() => this.tellAdded(product)),
    );
  }

  tellAdded({ name }: Product): void {
    this.haptics.success();
    this.toast.success(`${name} added to order`);
  }
}

/** Under this name the guest takes part in a group order; null outside of one, or without a name. */
export function nameInGroupOrder({ order: { groupOrder }, user: { user } }: StoreModel): string | null {
  return groupOrder && nameInGroup(user);
}
