/*
 * Lists restaurants, starts baskets, changes addresses, pays and runs group orders by putting
 * steps of its own around the Olo services. Those steps are mostly conditions that come first: a
 * member's address change waits for a look-up of the account, and a member's payment waits for
 * Olo's token. `submitPayment` asks for that token, asks once more after a second if there is
 * none, and fails before anything is submitted if it is still missing. Members and guests share
 * the same payment service and differ in the body built for it.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { CardDetails } from '@app/records/card-details';
import { DeliveryAddress } from '@app/records/delivery-address';
import { GroupOrder } from '@app/records/group-order';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { Observable, forkJoin, map, of, switchMap, throwError, timer } from 'rxjs';
import { OloAPIService } from '../olo/olo-api.service';
import { OloBasketService, toOloAddress } from '../olo/olo-basket.service';
import { OloGroupOrderService } from '../olo/olo-group-order.service';
import { OloLocationService } from '../olo/olo-location.service';
import { OloNewBasketService } from '../olo/olo-new-basket.service';
import { OloPaymentService } from '../olo/olo-payment.service';
import { OloSessionService } from '../olo/olo-session.service';
import { PunchhOloAccountService } from './punchh-olo-account.service';
import { toGuestBody, toMemberBody } from './punchh-olo-payment-bodies';

/** With more restaurants it would take too long to read the hours of each. */
const mostWithHours = 49;

/** Where these brands order otherwise than those that use Olo alone. */
@Injectable({ providedIn: 'root' })
export class PunchhOloOrderService {
  private readonly api = inject(OloAPIService);
  private readonly directus = inject(DirectusService);
  private readonly session = inject(OloSessionService);
  private readonly locations = inject(OloLocationService);
  private readonly baskets = inject(OloBasketService);
  private readonly newBaskets = inject(OloNewBasketService);
  private readonly payments = inject(OloPaymentService);
  private readonly groupOrders = inject(OloGroupOrderService);
  private readonly account = inject(PunchhOloAccountService);

  /**
   * Missing settings count as not showing hidden locations. A limit of 0 is passed when the caller
   * wants no hours.
   */
  readonly getLocations = (withHours: boolean): Observable<Location[]> =>
    this.directus
      .getOloSettings()
      .pipe(
        switchMap((settings) =>
          this.locations.getListedByOlo(!!settings?.show_hidden_locations, withHours ? mostWithHours : 0),
        ),
      );

  /**
   * The table number is accepted but not used. The user ID serves only to get the token with which
   * the basket is started.
   */
  readonly startOrder = (
    userID: string | null,
    location: string,
    handoffType: HandoffType,
    _tableNumber?: string,
    address?: DeliveryAddress,
  ): Observable<Order> =>
    this.session
      .getTokenFor(userID)
      .pipe(switchMap((token) => this.newBaskets.start(token, location, handoffType, address)));

  /** Fails if a member's token has expired. */
  readonly setDispatchOrDeliveryAddress = (
    orderID: string,
    userID: string | null,
    address: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order> => {
    // The account is fetched only to see whether that fails, and its data is dropped. Since the
    // address is sent after this has emitted, an expired session leaves the basket as it was.
    // Guests have no session to check and go straight on.
    const check$: Observable<unknown> = userID ? this.account.getUserInfo() : of(null);
    return check$.pipe(
      switchMap(() => this.baskets.sendAddress(orderID, handoffType, toOloAddress(address, !!userID))),
      switchMap(this.baskets.toOrder),
    );
  };

  /** Olo's token may still be on its way, so this waits for it once. */
  readonly submitPayment = (
    orderID: string,
    card: CardDetails,
    _applyCents: number | null,
    savePayment: boolean,
  ): Observable<Order> =>
    this.session.getAuthToken().pipe(
      switchMap((token) =>
        token ? of(token) : timer(1000).pipe(switchMap(() => this.session.getAuthToken())),
      ),
      switchMap((token) =>
        token
          ? this.payments.submit(orderID, card, (setting) => toMemberBody(card, setting, token, savePayment))
          : throwError(() => new ProviderError('Please sign in once more. Nothing has been paid yet.')),
      ),
    );

  /**
   * Guests need no token, so there is nothing to wait for here.
   */
  readonly submitPaymentAsGuest = (orderID: string, card: CardDetails): Observable<Order> =>
    this.payments.submit(orderID, card, (setting) => toGuestBody(card, setting));

  /**
   * The role comes after the spread, so it replaces whatever role the started group already
   * carries.
   */
  readonly startGroupOrder = (
    ...group: Parameters<OloGroupOrderService['startGroupOrder']>
  ): Observable<GroupOrder> =>
    this.groupOrders.startGroupOrder(...group).pipe(map((started) => ({ ...started, role: 'owner' })));

  /** Also invites the members by e-mail. */
  readonly updateGroupOrder = (
    ...group: Parameters<OloGroupOrderService['updateGroupOrder']>
  ): Observable<GroupOrder> => {
    // The addresses are picked by position: group location, basket, group order and deadline come
    // before them. If the parameters of `updateGroupOrder` change, this index has to follow.
    const members = group[4];
    // Invitations need the group order ID from the update, so they go out after it, and not at all
    // if the update or the token fails. A failed invitation fails the whole call although the
    // group order has already been updated. With no members the updated group is returned
    // directly.
    return forkJoin([this.session.getAuthToken(), this.groupOrders.updateGroupOrder(...group)]).pipe(
      switchMap(([token, updated]) =>
        members.length
          ? this.api
              .sendGroupOrderInvites(updated.groupOrderID, token ?? '', members)
              .pipe(map(() => updated))
          : of(updated),
      ),
    );
  };
}
