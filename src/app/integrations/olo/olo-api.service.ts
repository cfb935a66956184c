/*
 * Turns calls of the app into requests to Olo and hands the answers on in Olo's own format. `path`
 * and `query` build the addresses, and `OloHttpService` sends them. Some reads go through
 * `cached`, which holds an answer for its `maxAge`; signals can clear it sooner. `outdatedMenu`
 * does so for menus and modifiers, `restaurantClosed` for restaurants and `billingSchemesChanged`
 * for payments. The last two are raised here, by a refused validation and by changes of the
 * handoff or an address, so these have to go through the methods below to keep the caches right.
 */
import { formatDate } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { expecting } from '@app/core/network/expecting';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { AddUpsellsBody } from '@app/records/add-upsells-body';
import { DeliveryStatus } from '@app/records/delivery-status';
import { isRefused } from '@app/records/refusal';
import { VendorID } from '@app/records/vendor-id';
import { Subject, tap } from 'rxjs';
import {
  OloBasket,
  OloBillingScheme,
  OloBillingSchemes,
  OloDeliveryAddress,
  OloGiftCardBalance,
  OloGroupOrder,
  OloLoyaltySchemes,
  OloProductsBody,
  OloReferral,
  OloRewards,
  OloTransfer,
  OloUpsells,
} from './olo-basket-records';
import { OloHttpService } from './olo-http.service';
import { OloMenu, OloModifiers } from './olo-menu-records';
import { OloOrder, OloOrders } from './olo-order-records';
import { expectingList, has } from '../expecting-list';
import { inDays } from '../in-days';
import { path, query } from '../vendor-path';
import {
  OloCalendars,
  OloDeliveryCheck,
  OloDeliveryCheckBody,
  OloRestaurant,
  OloRestaurants,
} from './olo-restaurant-records';
import { getRestOfDay, toClockParts, toOLODateString } from './olo-time';
import {
  OloBillingAccounts,
  OloBrand,
  OloContactDetails,
  OloContactOptions,
  OloCreatedUser,
  OloNewUser,
  OloUser,
} from './olo-user-records';

const second = 1000;
/**
 * In milliseconds, so `5 * minute` is 300,000.
 */
const minute = 60 * second;

/** One method for each of Olo's endpoints. Offsets are the restaurant's difference from UTC in hours. */
@Injectable({ providedIn: 'root' })
export class OloAPIService {
  /**
   * Class fields are set from top to bottom. The signals and cache settings must stay above the
   * methods made with `cached`, which read them while the service is being created.
   */
  private readonly http = inject(OloHttpService);
  /**
   * Used as the signal that clears the cached menus and modifiers.
   */
  private readonly outdatedMenu = inject(OutdatedMenu);

  /** The available payments depend on the handoff and the address. */
  private readonly billingSchemesChanged = new Subject<void>();

  /** A basket was refused because its restaurant has closed. */
  private readonly restaurantClosed = new Subject<void>();
  /** For the restaurants' records, which say who is open. */
  private readonly untilClosing = { maxAge: 5 * minute, clearOn: this.restaurantClosed };
  /**
   * Spreading keeps the same `clearOn` subject, so one signal clears the single restaurants and
   * the searches. An answer without `restaurants` isn't kept, and the next call asks again.
   */
  private readonly foundUntilClosing = { ...this.untilClosing, keepIf: has<OloRestaurants>('restaurants') };

  // Brand and restaurants

  readonly getBrandLevelSettings = cached(() => this.http.get<OloBrand>('/brand'), { maxAge: 5 * minute });

  /**
   * Demands `restaurants` through `expecting`, where the searches below use `expectingList`, since
   * a search may well find nothing. A false `includePrivate` is sent too and not left out.
   */
  readonly getAllParticipatingRestaurants = cached(
    (includePrivate: boolean) =>
      this.http
        .get<OloRestaurants>('/restaurants' + query({ includePrivate }))
        // A brand has restaurants.
        .pipe(expecting(has('restaurants'))),
    this.untilClosing,
  );

  readonly getNearbyParticipatingRestaurants = cached(
    (lat: number, long: number, radius: number, limit: number, calendarStart: Date, calendarEnd: Date) => {
      // Olo takes days such as 20260314, so the time of day in both dates is dropped. The day is
      // that of this device, not of the restaurants.
      const calendar = { calendarstart: toDay(calendarStart), calendarend: toDay(calendarEnd) };
      return this.findRestaurants('/restaurants/near' + query({ lat, long, radius, limit, ...calendar }));
    },
    this.foundUntilClosing,
  );

  /**
   * Asks who delivers to the point and not who is near it, so it takes no radius.
   */
  readonly getNearbyParticipatingRestaurantsWithInHouseDelivery = cached(
    (lat: number, long: number, limit: number) =>
      this.findRestaurants('/restaurants/deliveringto' + query({ lat, long, limit })),
    this.foundUntilClosing,
  );

  /**
   * Olo gets just the digits: '(614) 555-0111' and '614-555-0111' both ask for 6145550111.
   */
  readonly getRestaurantsWithPhoneNumber = cached(
    (phone: string) => this.findRestaurants(path`/restaurants/bytelephone/${phone.replace(/\D/g, '')}`),
    this.foundUntilClosing,
  );

  /**
   * Answers a list, as the other searches do, even if a single restaurant has the reference. A
   * slash in the reference is encoded and stays within its segment.
   */
  readonly getRestaurantsByExternalID = cached(
    (reference: string) => this.findRestaurants(path`/restaurants/byref/${reference}`),
    this.foundUntilClosing,
  );

  readonly getRestaurantsBySlug = cached(
    (slug: string) => this.findRestaurants(path`/restaurants/byslug/${slug}`),
    this.foundUntilClosing,
  );

  /**
   * Reads one restaurant directly, in place of a list. Restaurants are cached side by side, up to
   * 100 of them, and a closed one clears them all, since the signal doesn't say which it was.
   */
  readonly getRestaurant = cached(
    (restaurantID: VendorID) => this.http.get<OloRestaurant>(path`/restaurants/${restaurantID}`, 'id'),
    { ...this.untilClosing, maxCount: 100 },
  );

  /**
   * Both ends are sent as days of this device's calendar. Other than the restaurants' records, the
   * hours stay cached when a basket is refused because of closing, since the calendar itself has
   * not changed by that.
   */
  readonly getRestaurantOperatingHours = cached(
    (restaurantID: VendorID, from: Date, to: Date) =>
      this.http
        .get<OloCalendars>(
          path`/restaurants/${restaurantID}/calendars` + query({ from: toDay(from), to: toDay(to) }),
        )
        .pipe(expecting(has('calendar'))),
    { maxAge: 15 * minute, maxCount: 100 },
  );

  /** Starts yesterday, since yesterday's last opening may still go on, and ends so many days ahead. */
  readonly getRestaurantOperatingHoursForThisWeek = cached(
    (restaurantID: VendorID, days: number) =>
      this.getRestaurantOperatingHours(restaurantID, inDays(-1), inDays(days || 6)),
    { maxAge: 15 * minute },
  );

  readonly getRestaurantDisclaimers = (restaurantID: VendorID) =>
    this.http.get(path`/restaurants/${restaurantID}/disclaimers`);

  /**
   * A question in the form of a POST, with the delivery to check in the body. The answer isn't
   * cached.
   */
  readonly checkRestaurantDelivery = (restaurantID: VendorID, body: OloDeliveryCheckBody) =>
    this.http.post<OloDeliveryCheck>(path`/restaurants/${restaurantID}/checkdeliverycoverage`, body);

  /** The times on the date's day for which the basket can be ordered. */
  readonly getAvailableTimeWantedTimes = (
    restaurantID: VendorID,
    basketID: string,
    date: Date,
    utcOffsetHours: number,
  ) =>
    this.http.get<{ times?: { time: string }[] | null }>(
      path`/restaurants/${restaurantID}/availabletimes` +
        query({ basketid: basketID, ...getRestOfDay(date, utcOffsetHours) }),
    );

  // Menus

  /** The app wants it once for each handoff. */
  readonly getRestaurantMenu = cached(
    (restaurantID: VendorID) => this.http.get<OloMenu>(path`/restaurants/${restaurantID}/menu`, 'categories'),
    { maxAge: 10 * second, clearOn: this.outdatedMenu },
  );

  /**
   * Modifiers belong to the menu, so the signal for an outdated menu clears them as well.
   * Otherwise a product could be shown with choices from the old menu for up to 15 minutes. An
   * answer without `optiongroups` isn't kept.
   */
  readonly getProductModifiersAndOptions = cached(
    (productID: VendorID) =>
      this.http.get<OloModifiers>(path`/products/${productID}/modifiers`).pipe(expectingList('optiongroups')),
    { maxAge: 15 * minute, keepIf: has('optiongroups'), clearOn: this.outdatedMenu },
  );

  /**
   * Asks for `options` instead of `modifiers`, which gives the first level of choices. What is
   * nested below an option comes from `getOptionChildren`.
   */
  readonly getTopLevelModifiersAndOptions = cached(
    (productID: VendorID) =>
      this.http.get<OloModifiers>(path`/products/${productID}/options`).pipe(expectingList('optiongroups')),
    { maxAge: 15 * minute, keepIf: has('optiongroups'), clearOn: this.outdatedMenu },
  );

  /**
   * Takes the ID of an option, not of a product. It isn't cached, unlike the two reads above.
   */
  readonly getOptionChildren = (optionID: VendorID) =>
    this.http.get<OloModifiers>(path`/options/${optionID}/nested`).pipe(expectingList('optiongroups'));

  readonly getMenuItemLabels = () => this.http.get('/menuitemlabels');

  // The basket

  readonly createBasket = (restaurantID: VendorID, authToken: string | null) =>
    this.http.post<OloBasket>('/baskets/create', {
      vendorid: restaurantID,
      ...(authToken && { authtoken: authToken }),
    });

  /**
   * A guest can repeat an order too: a null token is left out of the query. `ignoreUnavailable`
   * tells Olo to go on without products that can't be had any more.
   */
  readonly createBasketFromPreviousOrder = (
    authToken: string | null,
    orderID: string,
    ignoreUnavailable: boolean,
  ) =>
    this.http.post<OloBasket>('/baskets/createfromorder' + query({ authtoken: authToken }), {
      id: orderID,
      ignoreunavailableproducts: ignoreUnavailable,
    });

  /**
   * Needs a token, unlike repeating an order, since favorites belong to a member.
   */
  readonly createBasketFromFavorite = (authToken: string, favoriteID: VendorID, ignoreUnavailable: boolean) =>
    this.http.post<OloBasket>('/baskets/createfromfave' + query({ authtoken: authToken }), {
      faveid: favoriteID,
      ignoreunavailableproducts: ignoreUnavailable,
    });

  /**
   * Isn't cached, as many of the methods below change the basket between two reads.
   */
  readonly getBasket = (basketID: string) => this.http.get<OloBasket>(path`/baskets/${basketID}`);

  /**
   * Answers an `OloTransfer` and not a plain `OloBasket`, so the result can't be used like that of
   * the other changes.
   */
  readonly transferBasketToAnotherRestaurant = (basketID: string, restaurantID: VendorID) =>
    this.http.post<OloTransfer>(path`/baskets/${basketID}/transfer`, { vendorid: restaurantID });

  readonly transferBasketToOLOWebsite = (basketID: string) =>
    this.http.post(path`/baskets/${basketID}/platformtransfer`);

  /**
   * If the restaurant has closed, the cached records may still call it open, so they are cleared.
   * Other failures leave them alone. `tap` just looks on: the error still reaches the caller.
   */
  readonly validateBasket = (basketID: string, checkUpsell: boolean) =>
    this.http
      .post<{ basketid: string }>(path`/baskets/${basketID}/validate` + query({ checkupsell: checkUpsell }))
      .pipe(tap({ error: (failure) => isRefused(failure, 'closed') && this.restaurantClosed.next() }));

  // Products in the basket

  readonly addProductToBasket = (basketID: string, body: object) =>
    this.http.post<OloBasket>(path`/baskets/${basketID}/products`, body);

  /**
   * The products in the body are named by the chain's IDs and not by those of the restaurant's
   * menu.
   */
  readonly addProductToBasketByChainID = (basketID: string, body: object) =>
    this.http.post<OloBasket>(path`/baskets/${basketID}/products/bychainid`, body);

  /**
   * Adds several products with one request, so there is one resulting basket to show.
   */
  readonly addProductsToBasket = (basketID: string, body: OloProductsBody) =>
    this.http.post<OloBasket>(path`/baskets/${basketID}/products/batch`, body);

  readonly addProductsToBasketByChainID = (basketID: string, body: object) =>
    this.http.post<OloBasket>(path`/baskets/${basketID}/products/batch/bychainid`, body);

  /**
   * The path says which basket to fill. The token goes into the query because the favorite is the
   * member's.
   */
  readonly addFavoriteProductsToBasket = (basketID: string, authToken: string, favoriteID: VendorID) =>
    this.http.post<OloBasket>(path`/baskets/${basketID}/products/byfave` + query({ authtoken: authToken }), {
      faveid: favoriteID,
    });

  /**
   * Takes the ID that the product has within the basket, not the one on the menu.
   */
  readonly updateProductInBasket = (basketID: string, basketProductID: VendorID, body: object) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/products/${basketProductID}`, body);

  /**
   * Changes products that are in the basket already. `addProductsToBasket` sends the same kind of
   * body to the same address, but as a POST, which adds new ones.
   */
  readonly updateProductsInBasket = (basketID: string, body: OloProductsBody) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/products/batch`, body);

  /**
   * Takes the ID within the basket, as `updateProductInBasket` does.
   */
  readonly removeProductFromBasket = (basketID: string, basketProductID: VendorID) =>
    this.http.delete<OloBasket>(path`/baskets/${basketID}/products/${basketProductID}`);

  /**
   * Olo's suggestions for this basket. What the guest picks goes back to the same address with
   * `addUpsellItemsToBasket`.
   */
  readonly getEligibleUpsellItems = (basketID: string) =>
    this.http.get<OloUpsells>(path`/baskets/${basketID}/upsell`);

  readonly addUpsellItemsToBasket = (basketID: string, body: AddUpsellsBody) =>
    this.http.post<OloBasket>(path`/baskets/${basketID}/upsell`, body);

  // Handoff and time

  readonly setHandoffMethod = (basketID: string, deliveryMode: string) =>
    this.http
      .put<OloBasket>(path`/baskets/${basketID}/deliverymode`, { deliverymode: deliveryMode })
      .pipe(this.changesBillingSchemes());

  readonly getBasketDeliveryAddress = (basketID: string) =>
    this.http.get<OloDeliveryAddress>(path`/baskets/${basketID}/deliveryaddress`);

  /**
   * The signal for the payments comes with Olo's answer, so a refused address leaves the cached
   * ones in place.
   */
  readonly setBasketDeliveryAddress = (basketID: string, address: OloDeliveryAddress) =>
    this.http
      .put<OloBasket>(path`/baskets/${basketID}/deliveryaddress`, address)
      .pipe(this.changesBillingSchemes());

  /**
   * Has the same shape as the delivery address but an endpoint of its own, so setting one and
   * reading the other doesn't work.
   */
  readonly getBasketDispatchAddress = (basketID: string) =>
    this.http.get<OloDeliveryAddress>(path`/baskets/${basketID}/dispatchaddress`);

  /**
   * Clears the cached payments once it succeeds, just like the delivery address.
   */
  readonly setBasketDispatchAddress = (basketID: string, address: OloDeliveryAddress) =>
    this.http
      .put<OloBasket>(path`/baskets/${basketID}/dispatchaddress`, address)
      .pipe(this.changesBillingSchemes());

  /**
   * Doesn't clear the cached payments, since it changes neither the handoff nor an address.
   */
  readonly setBasketOnPremiseDetails = (basketID: string, tableReference: string) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/onpremisedetails`, { tableposref: tableReference });

  /**
   * Olo wants the time in separate numbers, as the restaurant's clock shows it. With an offset of
   * -5, 02:30 UTC on April 1 becomes month 3, day 31, hour 21, minute 30; months count from 1. The
   * flag tells this apart from the manual fire below, which uses the same endpoint.
   */
  readonly setBasketTimeWanted = (basketID: string, time: Date, utcOffsetHours: number) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/timewanted`, {
      ismanualfire: false,
      ...toClockParts(time, utcOffsetHours),
    });

  /** The kitchen waits until `submitManualFireOrder` is called. */
  readonly setBasketTimeModeToManualFire = (basketID: string) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/timewanted`, { ismanualfire: true });

  /**
   * There is no time to send for "as soon as possible", so the wanted time is deleted instead.
   */
  readonly setBasketTimeModeToASAP = (basketID: string) =>
    this.http.delete<OloBasket>(path`/baskets/${basketID}/timewanted`);

  // The basket's other belongings

  readonly setBasketCustomFieldValue = (basketID: string, fieldID: VendorID, value: string) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/customfields`, { id: fieldID, value });

  /**
   * The field's ID goes into the path here, while setting a value sends it in the body.
   */
  readonly removeBasketCustomFieldValue = (basketID: string, fieldID: VendorID) =>
    this.http.delete<OloBasket>(path`/baskets/${basketID}/customfields/${fieldID}`);

  /**
   * A PUT sets the amount, so sending it twice doesn't add up to a double tip.
   */
  readonly setTip = (basketID: string, amount: number) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/tip`, { amount });

  /**
   * The code is typed by the guest. In the body it can hold any characters without being encoded
   * for an address.
   */
  readonly applyCoupon = (basketID: string, code: string) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/coupon`, { couponcode: code });

  /**
   * Takes no code, since the address means whichever coupon the basket has.
   */
  readonly removeCoupon = (basketID: string) =>
    this.http.delete<OloBasket>(path`/baskets/${basketID}/coupon`);

  readonly addDonation = (basketID: string, donationID: VendorID, amount: number) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/donations`, { id: donationID, amount });

  /**
   * Sends the referrals as one list, so they belong in a single call.
   */
  readonly addReferralToBasket = (basketID: string, referrals: OloReferral[]) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/referrals`, { referrals });

  // Group orders

  readonly createGroupOrder = (
    authToken: string | null,
    restaurantID: VendorID,
    basketID: string,
    deadline: Date,
    utcOffsetHours: number,
    note: string,
  ) =>
    this.http.put<OloGroupOrder>('/grouporders' + query({ authtoken: authToken }), {
      restaurantid: restaurantID,
      basketid: basketID,
      deadline: toOLODateString(deadline, utcOffsetHours),
      note,
    });

  /**
   * Shares its address with `createGroupOrder`, but that one is the PUT and this is the POST, with
   * the group order's ID in the body. The deadline is written on the restaurant's clock: with an
   * offset of -5, 02:30 UTC on April 1 becomes '20260331 21:30'.
   */
  readonly updateGroupOrder = (
    authToken: string | null,
    groupOrderID: string,
    deadline: Date,
    utcOffsetHours: number,
    note: string,
  ) =>
    this.http.post<OloGroupOrder>('/grouporders' + query({ authtoken: authToken }), {
      grouporderid: groupOrderID,
      deadline: toOLODateString(deadline, utcOffsetHours),
      note,
    });

  /**
   * Needs a token, while creating and changing a group order also accept null and then leave it
   * out.
   */
  readonly sendGroupOrderInvites = (groupOrderID: string, authToken: string, emailAddresses: string[]) =>
    this.http.post(path`/grouporders/${groupOrderID}/invite` + query({ authtoken: authToken }), {
      emailaddresses: emailAddresses,
    });

  /** Members of the group read it by its basket, its owner by the token. */
  readonly getGroupOrder = (
    groupOrderID: string,
    authToken: string | null,
    asMember: boolean,
    basketID: string | null,
  ) =>
    this.http.get<OloGroupOrder>(
      path`/grouporders/${groupOrderID}` + query(asMember ? { basket: basketID } : { authtoken: authToken }),
    );

  // Loyalty

  readonly getLoyaltySchemes = (
    basketID: string,
    authToken: string | null,
    checkBalance = false,
    checkRewards = false,
  ) =>
    this.http.get<OloLoyaltySchemes>(
      path`/baskets/${basketID}/loyaltyschemes` +
        query({ authtoken: authToken, checkbalance: checkBalance, checkrewards: checkRewards }),
    );

  readonly addUserToLoyaltyScheme = (basketID: string, body: object) =>
    this.http.post(path`/baskets/${basketID}/loyaltyschemes`, body);

  /**
   * Asks for the membership's rewards in general. `getQualifyingRewards` asks for those that the
   * basket qualifies for.
   */
  readonly getLoyaltyRewards = (basketID: string, membershipID: VendorID) =>
    this.http.get<OloRewards>(
      path`/baskets/${basketID}/loyaltyrewards` + query({ membershipid: membershipID }),
    );

  /**
   * What qualifies can change with the basket's contents, and no signal clears this cache. Three
   * seconds still spare a second request when several callers ask at about the same time.
   */
  readonly getQualifyingRewards = cached(
    (basketID: string, membershipID: VendorID, authToken: string) =>
      this.http
        .get<OloRewards>(
          path`/baskets/${basketID}/loyaltyrewards/qualifying` +
            query({ authtoken: authToken, membershipid: membershipID }),
        )
        .pipe(expectingList('rewards')),
    { maxAge: 3 * second, keepIf: has('rewards') },
  );

  /**
   * Takes several rewards at once, named by their references. The membership may be null and is
   * then null in the body as well.
   */
  readonly applyRewards = (basketID: string, membershipID: VendorID | null, references: string[]) =>
    this.http.put<OloBasket>(path`/baskets/${basketID}/loyaltyrewards/byref`, {
      membershipid: membershipID,
      references,
    });

  /**
   * Wants the ID of the applied reward, not the reference that `applyRewards` takes, and removes
   * one at a time.
   */
  readonly removeAppliedReward = (basketID: string, rewardID: VendorID) =>
    this.http.delete<OloBasket>(path`/baskets/${basketID}/loyaltyrewards/${rewardID}`);

  /**
   * Needs no basket, just the member and a restaurant, so it can be asked before an order is
   * begun. It is held for one second, since no signal clears it when rewards change.
   */
  readonly getUsersQualifyingRewards = cached(
    (authToken: string, restaurantID: VendorID) =>
      this.http
        .get<OloRewards>(path`/users/${authToken}/qualifyingrewards` + query({ vendorid: restaurantID }))
        .pipe(expectingList('rewards')),
    { maxAge: second, keepIf: has('rewards') },
  );

  readonly getUsersNearbyQualifyingRewards = (
    authToken: string,
    lat: number,
    long: number,
    radius: number,
    limit: number,
  ) => this.http.get<OloRewards>(path`/users/${authToken}/rewardsnear` + query({ lat, long, radius, limit }));

  // Payment

  readonly getAllBillingSchemesAndAccounts = cached(
    (basketID: string) =>
      this.http
        .get<OloBillingSchemes>(path`/baskets/${basketID}/billingschemes`)
        .pipe(expectingList('billingschemes')),
    { maxAge: 15 * minute, keepIf: has('billingschemes'), clearOn: this.billingSchemesChanged },
  );

  /**
   * Goes past the cache of `getAllBillingSchemesAndAccounts`, so it shows the scheme as it is now.
   */
  readonly getBillingScheme = (basketID: string, billingSchemeID: VendorID) =>
    this.http.get<OloBillingScheme>(path`/baskets/${basketID}/billingschemes/${billingSchemeID}`);

  /**
   * The card number goes into the body, because addresses tend to end up in logs.
   */
  readonly verifyGiftCardPINRequirement = (billingSchemeID: VendorID, cardNumber: string) =>
    this.http.post(path`/billingschemes/${billingSchemeID}/binvalidation`, { cardnumber: cardNumber });

  /**
   * Reads by POST, so that the card number and the PIN travel in the body and stay out of the
   * address.
   */
  readonly getGiftCardBalance = (
    basketID: string,
    billingSchemeID: VendorID,
    cardNumber: string,
    pin: string,
  ) =>
    this.http.post<OloGiftCardBalance>(
      path`/baskets/${basketID}/billingschemes/${billingSchemeID}/retrievebalance`,
      { cardnumber: cardNumber, pin },
    );

  /**
   * Answers an `OloOrder` instead of a basket. From then on the order is followed by its own ID,
   * for example with `checkOrderStatus`.
   */
  readonly submitOrderWithSinglePayment = (basketID: string, body: object) =>
    this.http.post<OloOrder>(path`/baskets/${basketID}/submit`, body);

  /**
   * Has an endpoint of its own for an order that is paid in parts, such as with a gift card and a
   * credit card.
   */
  readonly submitOrderWithMultiplePayments = (basketID: string, body: object) =>
    this.http.post<OloOrder>(path`/baskets/${basketID}/submit/multiplepayments`, body);

  // The placed order

  readonly checkOrderStatus = (orderID: string) => this.http.get<OloOrder>(path`/orders/${orderID}`);

  /**
   * Finds the order by a reference from outside Olo, for callers that don't have Olo's ID.
   */
  readonly checkOrderStatusByExternalRef = (reference: string) =>
    this.http.get<OloOrder>(path`/orders/byref/${reference}`);

  /**
   * For an order of a member, who is known by the token. A guest's order is read from the same
   * address without one, by the method below.
   */
  readonly checkOrderDispatchStatus = (orderID: string, authToken: string) =>
    this.http.get<DeliveryStatus>(path`/orders/${orderID}/deliverystatus` + query({ authtoken: authToken }));

  readonly checkGuestOrderDispatchStatus = (orderID: string) =>
    this.http.get<DeliveryStatus>(path`/orders/${orderID}/deliverystatus`);

  /** Reopens the order as a basket. */
  readonly editOrder = (orderID: string) => this.http.post<OloBasket>(path`/orders/${orderID}/edit`);

  readonly cancelOrder = (orderID: string) => this.http.post<OloOrder>(path`/orders/${orderID}/cancel`);

  readonly notifyOfArrival = (orderID: string, message: string) =>
    this.http.post<OloOrder>(path`/orders/${orderID}/arrival`, { message });

  /**
   * Ends the waiting that `setBasketTimeModeToManualFire` began. The order comes wrapped in
   * `order`, while `cancelOrder` and `notifyOfArrival` answer it directly.
   */
  readonly submitManualFireOrder = (orderID: string, body: object) =>
    this.http.post<{ order: OloOrder }>(path`/orders/byid/${orderID}/manualfire`, body);

  /**
   * The reference follows `orders` directly, while the method above puts `byid` before its ID.
   * Passing the one for the other would look for the wrong order.
   */
  readonly submitManualFireOrderByExternalRef = (reference: string, body: object) =>
    this.http.post<{ order: OloOrder }>(path`/orders/${reference}/manualfire`, body);

  /**
   * Asks for no name or e-mail, since the order stands for the guest. The password and the wish
   * for news are all that is added.
   */
  readonly createUserFromGuestOrder = (orderID: string, password: string, optIn: boolean) =>
    this.http.post<OloUser>(path`/orders/${orderID}/createuser`, { password, optin: optIn });

  // Accounts

  readonly createUser = (body: OloNewUser) => this.http.post<OloCreatedUser>('/users/create', body);

  /** Signs in a member of another vendor. */
  readonly createOrGetSSOLinkedOLO = (provider: string, providerToken: string, basketID: string | null) =>
    this.http
      .post<OloUser>('/users/getorcreate', {
        provider,
        providertoken: providerToken,
        basketid: basketID,
      })
      .pipe(expecting((user) => !!user?.authtoken));

  /**
   * The token is called `token` in this answer, but `authtoken` in the records of users.
   */
  readonly authenticateUser = (login: string, password: string) =>
    this.http.post<{ token: string }>('/users/authenticate', { login, password });

  /**
   * A plus sign is sent as %2B, because a bare one in a query is commonly read as a space: 'ana+1'
   * would arrive as 'ana 1', and another address would be looked up.
   */
  readonly determineUserExistence = (email: string) => this.http.get('/users/exists' + query({ email }));

  readonly startForgotPasswordProcess = (email: string) =>
    this.http.post('/users/forgotpassword', { emailaddress: email });

  /**
   * The token alone isn't enough: Olo wants the current password as well.
   */
  readonly changePassword = (authToken: string, currentPassword: string, newPassword: string) =>
    this.http.post(path`/users/${authToken}/password`, {
      currentpassword: currentPassword,
      newpassword: newPassword,
    });

  /**
   * The token takes the place of a user ID in the path, here and in the methods below. After
   * `updateUserDetails` they must be called with the new one.
   */
  readonly getUserDetails = (authToken: string) =>
    this.http.get<OloUser>(path`/users/${authToken}`, 'authtoken');

  /** Answers a new token, which replaces this one. */
  readonly updateUserDetails = (authToken: string, firstName: string, lastName: string, email: string) =>
    this.http.put<OloUser>(path`/users/${authToken}`, {
      firstname: firstName,
      lastname: lastName,
      emailaddress: email,
    });

  /** Signs the member out. */
  readonly disableAuthToken = (authToken: string) =>
    this.http.delete<{ authtoken: string }>(path`/users/${authToken}`);

  /**
   * Deletes the account itself. The same address without `/account` belongs to `disableAuthToken`,
   * which just ends the token, so the last segment makes all the difference.
   */
  readonly deleteAccount = (authToken: string) => this.http.delete(path`/users/${authToken}/account`);

  /**
   * A second name for the same function. It must stay below `deleteAccount`, since a field further
   * up would still be undefined at this point.
   */
  readonly deleteUserAccount = this.deleteAccount;

  /**
   * The phone number has its own endpoint, so a complete member takes this call beside
   * `getUserDetails`.
   */
  readonly getUserContactNumber = (authToken: string) =>
    this.http.get<OloContactDetails>(path`/users/${authToken}/contactdetails`);

  readonly updateUserContactNumber = (authToken: string, number: string) =>
    this.http.put<OloContactDetails>(path`/users/${authToken}/contactdetails`, { contactdetails: number });

  readonly getUserCommunicationPreferences = (authToken: string) =>
    this.http.get<OloContactOptions>(path`/users/${authToken}/contactoptions`);

  /**
   * Takes the full set of flags. To change one, read the options first and lay the change over
   * them, as `updateUserInfo` does; otherwise the member's other choices are overwritten.
   */
  readonly updateUserCommunicationPreferences = (authToken: string, options: OloContactOptions) =>
    this.http.put<OloContactOptions>(path`/users/${authToken}/contactoptions`, options);

  readonly getUserDeliveryAddresses = (authToken: string) =>
    this.http.get(path`/users/${authToken}/userdeliveryaddresses`);

  /**
   * Marks a single saved address as the default, in spite of the plural in its name.
   */
  readonly setUserDefaultDeliveryAddresses = (authToken: string, addressID: VendorID) =>
    this.http.put(path`/users/${authToken}/userdeliveryaddresses/default`, { addressid: addressID });

  /**
   * Deletes the one address with this ID and not all of them.
   */
  readonly deleteUserDeliveryAddresses = (authToken: string, addressID: VendorID) =>
    this.http.delete(path`/users/${authToken}/userdeliveryaddresses/${addressID}`);

  // Saved cards

  readonly getUserBillingAccounts = (authToken: string) =>
    this.http.get<OloBillingAccounts>(path`/users/${authToken}/billingaccounts`);

  /**
   * Uses the address of `getUserBillingAccounts` and adds the basket, which narrows the cards down
   * to those that can pay for it. With null, `query` adds nothing, and the two requests are the
   * same.
   */
  readonly getQualifyingUserBillingAccounts = (authToken: string, basketID: string | null) =>
    this.http.get<OloBillingAccounts>(
      path`/users/${authToken}/billingaccounts` + query({ basket: basketID }),
    );

  readonly deleteUserBillingAccount = (authToken: string, billingAccountID: VendorID) =>
    this.http.delete(path`/users/${authToken}/billingaccounts/${billingAccountID}`);

  /**
   * Asks for the balances of all the member's gift cards at once. The method below reads that of a
   * single card.
   */
  readonly getUserGiftCardBalances = (authToken: string) =>
    this.http.get(path`/users/${authToken}/billingaccounts/storedvalue`);

  readonly getUserGiftCardBalance = (authToken: string, billingAccountID: VendorID) =>
    this.http.get<OloGiftCardBalance>(
      path`/users/${authToken}/billingaccounts/storedvalue/${billingAccountID}`,
    );

  /**
   * There is no call here to unset the default card. It changes when another one is chosen.
   */
  readonly setUserDefaultCreditCard = (authToken: string, billingAccountID: VendorID) =>
    this.http.put(path`/users/${authToken}/creditcards/${billingAccountID}`, { isdefault: true });

  // Past orders and favorites

  readonly getUserRecentOrders = (authToken: string) =>
    this.http.get<OloOrders>(path`/users/${authToken}/recentorders`);

  /**
   * Finds the member by a reference from outside Olo and thus works without a token.
   */
  readonly getUserRecentOrdersByExternalRef = (reference: string) =>
    this.http.get<OloOrders>(path`/users/byref/${reference}/recentorders`);

  /**
   * Orders that still wait for `submitManualFireOrder` before the kitchen begins.
   */
  readonly getUsersOpenManualFireOrders = (authToken: string) =>
    this.http.get<OloOrders>(path`/users/${authToken}/openorders/manualfire`);

  readonly getUserFavoriteOrders = (authToken: string) => this.http.get(path`/users/${authToken}/faves`);

  /**
   * A favorite is made from a basket, so a placed order can't be passed here by its ID.
   */
  readonly saveUserFavoriteOrder = (
    authToken: string,
    basketID: string,
    description: string,
    isDefault: boolean,
  ) => this.http.post(path`/users/${authToken}/faves`, { basketid: basketID, description, isDefault });

  readonly deleteUserFavoriteOrder = (authToken: string, favoriteID: VendorID) =>
    this.http.delete(path`/users/${authToken}/faves/${favoriteID}`);

  readonly getUserFavoriteLocations = (authToken: string) =>
    this.http.get(path`/users/${authToken}/favelocations`);

  /**
   * The restaurant stands in the path and the flag in the query, so there is no body. False is
   * sent as well and not left out.
   */
  readonly saveUserFavoriteLocation = (authToken: string, restaurantID: VendorID, isDefault: boolean) =>
    this.http.post(path`/users/${authToken}/favelocations/${restaurantID}` + query({ isdefault: isDefault }));

  readonly deleteUserFavoriteLocation = (authToken: string, restaurantID: VendorID) =>
    this.http.delete(path`/users/${authToken}/favelocations/${restaurantID}`);

  /**
   * Shared by the searches, for which finding nothing is a regular result. The address must come
   * ready-made from `path` or `query`, as nothing is encoded here.
   */
  private findRestaurants(address: string) {
    return this.http.get<OloRestaurants>(address).pipe(expectingList('restaurants'));
  }

  /**
   * Makes an operator for the pipe of a basket change. A `tap` with one function reacts to answers
   * and not to errors, so a refused change clears nothing. The type parameter lets the basket's
   * type pass through unchanged.
   */
  private changesBillingSchemes<T>() {
    return tap<T>(() => this.billingSchemesChanged.next());
  }
}

/** The day in this device's time zone. */
const toDay = (date: Date) => formatDate(date, 'yyyyMMdd', 'en-US');
