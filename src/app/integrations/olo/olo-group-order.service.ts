/*
 * Starts, changes, reads and joins group orders and remembers which group the guest is in. Answers
 * from Olo pass through toGroupOrder, which adds the restaurant, the ways to pay, the role and the
 * pictures. The group id is shared through remembered storage, so getCurrentGroupOrder depends on
 * an earlier start, update or join, and joining also switches the remembered basket.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { aside, isGone } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { GroupOrder } from '@app/records/group-order';
import { Observable, catchError, defer, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloGroupOrder } from './olo-basket-records';
import { OloBasketService } from './olo-basket.service';
import { OloLocationService } from './olo-location.service';
import { OloMappingService } from './olo-mapping.service';
import { OloSessionService } from './olo-session.service';

/** Baskets that several guests fill. A member starts one, and anyone can join it with the basket's id. */
@Injectable({ providedIn: 'root' })
export class OloGroupOrderService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly content = inject(ContentService);
  private readonly locations = inject(OloLocationService);
  private readonly baskets = inject(OloBasketService);
  private readonly session = inject(OloSessionService);

  /**
   * The group is remembered as the last step, so if creating or completing it fails, the former
   * group id stays. The name decides the role and is not sent to Olo.
   */
  readonly startGroupOrder = (
    locationID: number,
    orderID: string,
    deadline: Date,
    _members: string[],
    note: string,
    name: string,
  ): Observable<GroupOrder> =>
    this.getTokenAndOffset(locationID).pipe(
      switchMap(([token, utcOffset]) =>
        this.api.createGroupOrder(token, locationID, orderID, deadline, utcOffset, note),
      ),
      switchMap((group) => this.toGroupOrder(group, name)),
      tap(({ groupOrderID }) => remembered.oloGroupID.set(groupOrderID)),
    );

  /**
   * The restaurant is needed here just for its offset from UTC, which goes to Olo along with the
   * deadline.
   */
  readonly updateGroupOrder = (
    locationID: number,
    _orderID: string,
    groupOrderID: string,
    deadline: Date,
    _members: string[],
    note: string,
    name: string,
  ): Observable<GroupOrder> =>
    this.getTokenAndOffset(locationID).pipe(
      switchMap(([token, utcOffset]) =>
        this.api.updateGroupOrder(token, groupOrderID, deadline, utcOffset, note),
      ),
      switchMap((group) => this.toGroupOrder(group, name)),
      tap((group) => remembered.oloGroupID.set(group.groupOrderID)),
    );

  readonly getCurrentGroupOrder = (
    _locationID: number,
    orderID: string,
    name: string | null,
  ): Observable<GroupOrder | null> => {
    const groupID = remembered.oloGroupID.get();
    if (!groupID) return of(null);
    return this.getGroupOrder(groupID, name, orderID).pipe(
      catchError((failure) => {
        // Other failures are passed on and the group stays remembered, so a passing outage doesn't
        // throw the guest out of it.
        if (!isGone(failure)) throw failure;
        // Olo has forgotten this group, which an old tab still remembers.
        return this.clearGroupOrder();
      }),
    );
  };

  /**
   * The basket that comes with the group is replaced by one read on its own, so this takes two
   * requests in a row.
   */
  readonly getGroupOrder = (groupID: string, name: string | null, basketID: string): Observable<GroupOrder> =>
    this.api.getGroupOrder(groupID, null, true, basketID).pipe(
      switchMap((group) =>
        aside(this.api.getBasket(group.basket.id)).pipe(map((basket) => ({ ...group, basket }))),
      ),
      switchMap((group) => this.toGroupOrder(group, name)),
    );

  readonly joinGroupOrder = (groupID: string, name: string, basketID: string): Observable<GroupOrder> =>
    this.getGroupOrder(groupID, name, basketID).pipe(
      tap(({ order }) => {
        // Both ids are set after the group has loaded, so a failed join changes nothing. The
        // basket id comes from the group's order and not from the basketID passed in, which may be
        // the guest's former basket.
        remembered.oloGroupID.set(groupID);
        remembered.oloBasketID.set(order.orderID);
      }),
    );

  readonly clearGroupOrder = (): Observable<null> =>
    defer(() => {
      // The basket id stays remembered, so the guest leaves the group but keeps the current
      // basket.
      remembered.oloGroupID.clear();
      return of(null);
    });

  /** Only the member who started the group is its owner, even if a guest has the same name. */
  private toGroupOrder(group: OloGroupOrder, name: string | null): Observable<GroupOrder> {
    // The three are read side by side, and all must succeed before the group can be mapped.
    const setting$ = forkJoin([
      this.session.getAuthToken(),
      this.locations.getLocation(String(group.basket.vendorid)),
      this.baskets.getBillingSchemes(group.basket.id),
    ]);
    return aside(setting$).pipe(
      map(([token, location, schemes]) =>
        this.mapping.groupOrderResponseToOrder(group, location, schemes, !!token && name === group.ownername),
      ),
      switchMap((groupOrder) =>
        this.content
          .getOrderItemsWithSlugsandImages(groupOrder.order)
          .pipe(map((order) => ({ ...groupOrder, order }))),
      ),
    );
  }

  /**
   * The token is null for a guest and is passed on as it is. The offset is made a number for the
   * API.
   */
  private getTokenAndOffset(locationID: number): Observable<[string | null, number]> {
    return forkJoin([this.session.getAuthToken(), this.locations.getLocation(String(locationID))]).pipe(
      map(([token, { utcOffset }]) => [token, Number(utcOffset)]),
    );
  }
}
