/*
 * Sends the requests for itwercs's restaurants, menus, orders and guests, and checks several of
 * the answers before callers see them. The requests go through ItwercsHttpService, which adds the
 * app's token, and the answers stay in itwercs's own records until ItwercsMappingService turns
 * them into the app's. The menu caches and the two order requests share one OutdatedMenu, so that
 * a refused order can clear menus that no longer fit. An order goes through calculateOrderTotals
 * before submitOrder, and a guest needs the answer of getConcept before createGuest.
 */
import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { expecting } from '@app/core/network/expecting';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { currentTime } from '@app/core/time/current-time';
import { VendorID } from '@app/records/vendor-id';
import { Observable, catchError, of, throwError } from 'rxjs';
import { path, query } from '../vendor-path';
import { ItwercsHttpService } from './itwercs-http.service';
import { outcomeOf } from './itwercs-order-mapping';
import {
  ItwercsCalculatedOrder,
  ItwercsGuest,
  ItwercsLeadThrough,
  ItwercsLeadThroughItem,
  ItwercsMenuItem,
  ItwercsNewGuestAnswer,
  ItwercsOrder,
  ItwercsScreenButton,
  ItwercsScreenPage,
  ItwercsSite,
  ItwercsSubmitAnswer,
  ItwercsSubmitOrder,
  ItwercsTable,
} from './itwercs-records';
import { toPickupTime } from './itwercs-time';

/**
 * In milliseconds, so 300 * second is 300,000, or five minutes.
 */
const second = 1000;

/** One method for each of itwercs's endpoints. */
@Injectable({ providedIn: 'root' })
export class ItwercsAPIService {
  private readonly http = inject(ItwercsHttpService);
  /**
   * Links the order requests, which report refusals to it, with the caches that name it in
   * `clearOn`.
   */
  private readonly outdatedMenu = inject(OutdatedMenu);

  // Restaurants

  readonly getAllSites = () => this.getList<ItwercsSite>('/sites');

  /**
   * Starting or moving a basket reads the restaurant through here, so such steps within five
   * minutes can share one answer. The raw record is what is kept; siteToLocation still works out
   * `isOpen` from the current time.
   */
  readonly getSiteByID = cached((site: VendorID) => this.http.get<ItwercsSite>(path`/site/${site}`, 'Id'), {
    maxAge: 300 * second,
  });

  readonly getSitesNearLatLong = (latitude: number, longitude: number) =>
    this.getList<ItwercsSite>(`/sites${query({ latitude, longitude })}`);

  /**
   * The zip code stays a text, since a number would lose the leading zero of one like "02134".
   */
  readonly getSitesNearZip = cached((zip: string) => this.getList<ItwercsSite>(path`/site/zip/${zip}`), {
    maxAge: 300 * second,
  });

  /**
   * ItwercsLocationService searches this list by `ID` to find the name of a table.
   */
  readonly getTableNumbers = (site: VendorID) => this.getList<ItwercsTable>(path`/tables/site/${site}`);

  readonly getDestinations = cached(
    (site: VendorID) => this.getList<object>(path`/destinations/site/${site}`),
    { maxAge: 300 * second },
  );

  readonly getServiceCharges = (site: VendorID) =>
    this.http.get<object[]>(path`/servicecharges/site/${site}`);

  readonly getTendersBySite = (site: VendorID) => this.http.get<object[]>(path`/tenders/site/${site}`);

  // Menus

  /** The menu in pages, as the screens at the till show it. */
  readonly getFilteredScreenPages = cached(
    (
      site: VendorID,
      getButtons = true,
      getMenuItem = true,
      getLeadThroughGrps = false,
      getLeadThroughItems = false,
    ) =>
      this.getList<ItwercsScreenPage>(
        path`/screens/site/${site}/getButtons/${String(getButtons)}/getMenuItem/${String(getMenuItem)}/getLeadThroughGrps/${String(getLeadThroughGrps)}/getLeadThroughItems/${String(getLeadThroughItems)}`,
      ),
    { maxAge: 300 * second, clearOn: this.outdatedMenu },
  );

  /**
   * Sends none of the flags that getFilteredScreenPages spells out in its address, and isn't
   * cached.
   */
  readonly getScreenPages = (site: VendorID) =>
    this.http.get<ItwercsScreenPage[]>(path`/screens/site/${site}`);

  /**
   * The address names the screen before the restaurant, the reverse of the parameters. Both are of
   * type VendorID, so the compiler doesn't notice if a caller swaps them.
   */
  readonly getScreenButtonsByScreen = (site: VendorID, screen: VendorID) =>
    this.http.get<ItwercsScreenButton[]>(path`/screen/${screen}/site/${site}`);

  /**
   * Takes a Date and has toPickupTime write it, unlike getScreenButtonsByPickupTime, which puts
   * its text into the address as it is.
   */
  readonly getScreenButtonsByScreenAndPickupTime = (site: VendorID, screen: VendorID, time: Date) =>
    this.http.get<ItwercsScreenButton[]>(
      path`/screen/${screen}/site/${site}/pickupTime/${toPickupTime(time)}`,
    );

  readonly getScreenButtons = (site: VendorID) =>
    this.http.get<ItwercsScreenButton[]>(path`/buttons/site/${site}`);

  /** The time has to be written as the vendor wants it. */
  readonly getScreenButtonsByPickupTime = (site: VendorID, time: string) =>
    this.http.get<ItwercsScreenButton[]>(path`/buttons/site/${site}/pickupTime/${time}`);

  /**
   * Kept for two minutes, not five like the other menu caches, and also cleared through
   * `outdatedMenu`.
   */
  readonly getAllMenuItems = cached(
    (site: VendorID) => this.getList<ItwercsMenuItem>(path`/menuitems/site/${site}`),
    { maxAge: 120 * second, clearOn: this.outdatedMenu },
  );

  readonly getMenuItemByID = (site: VendorID, menuItem: VendorID) =>
    this.http.get<ItwercsMenuItem>(path`/menuitem/${menuItem}/site/${site}`);

  /** The item with all its options, as it is sold at that time. */
  readonly getMenuItemDetails = (site: VendorID, menuItem: VendorID, time: Date, destination: VendorID) =>
    this.http.get<ItwercsMenuItem>(
      path`/talvik/menuItemDtl/${menuItem}/site/${site}/destination/${destination}/pickupTime/${toPickupTime(time)}`,
      'Id',
    );

  /**
   * Here the restaurant comes first and neither id is announced by a word in the address, so their
   * order alone tells them apart.
   */
  readonly getModifiersByMenuItem = (site: VendorID, menuItem: VendorID) =>
    this.http.get<object[]>(path`/modifiers/${site}/${menuItem}`);

  readonly getLeadThroughs = cached(
    (site: VendorID) => this.getList<ItwercsLeadThrough>(path`/leadthroughs/site/${site}`),
    { maxAge: 300 * second, clearOn: this.outdatedMenu },
  );

  /**
   * The destination is sent twice, in the path and as `destId` in the query, and the time is the
   * last part of the path without a "pickupTime" before it.
   */
  readonly getMenuItemLeadthroughs = (
    site: VendorID,
    menuItem: VendorID,
    destination: VendorID,
    time: Date,
  ) =>
    this.http.get<ItwercsLeadThrough[]>(
      path`/leadthroughs/site/${site}/menuItem/${menuItem}/destination/${destination}/${toPickupTime(time)}` +
        query({ destId: destination }),
    );

  /**
   * The default time is read anew at each call that leaves it out, so it doesn't go stale while
   * the service lives.
   */
  readonly getLeadThroughItemsByPickupTime = (site: VendorID, time = currentTime()) =>
    this.http.get<ItwercsLeadThroughItem[]>(
      path`/leadthroughitems/site/${site}/pickupTime/${toPickupTime(time)}`,
    );

  readonly getLeadThroughItemsByGroup = (site: VendorID, group: VendorID) =>
    this.http.get<ItwercsLeadThroughItem[]>(path`/leadthroughitems/site/${site}/group/${group}`);

  readonly getLeadThroughItemsByGroupAndPickupTime = (site: VendorID, group: VendorID, time: Date) =>
    this.http.get<ItwercsLeadThroughItem[]>(
      path`/leadthroughitems/site/${site}/group/${group}/pickupTime/${toPickupTime(time)}`,
    );

  readonly getPricingBySite = (site: VendorID) => this.http.get<object[]>(path`/pricing/site/${site}`);

  readonly getPricingByPickupTime = (site: VendorID, time: Date) =>
    this.http.get<object[]>(path`/pricing/site/${site}/pickupTime/${toPickupTime(time)}`);

  readonly getPricingMatrix = (site: VendorID) => this.http.get<object[]>(path`/pricing/matrix/site/${site}`);

  // Orders

  /** Adds the amounts to the order. */
  readonly calculateOrderTotals = (order: ItwercsSubmitOrder) =>
    this.http.post<{ Order: ItwercsCalculatedOrder }>('/order/calculate', order).pipe(
      expecting((answer) => answer?.Order?.GrandTotal != null),
      this.outdatedMenu.onRefusal(),
    );

  /**
   * Takes the order with its amounts, as calculateOrderTotals answers it. An answer passes if its
   * OrderId is a positive number or its status counts as refused, so callers must still tell these
   * two apart. A missing OrderId becomes NaN, which isn't above 0, and then the status decides.
   */
  readonly submitOrder = (order: ItwercsCalculatedOrder) =>
    this.http.post<ItwercsSubmitAnswer>('/order/submit', order).pipe(
      expecting((answer) => Number(answer?.OrderId) > 0 || outcomeOf(answer?.OrderStatus) === 'refused'),
      this.outdatedMenu.onRefusal(),
    );

  readonly getOrderByID = (order: VendorID) => this.http.get<ItwercsOrder>(path`/order/${order}`, 'Id');

  /** Answers null if there is no such order. */
  readonly getOrderByReferenceID = (reference: string): Observable<ItwercsOrder | null> =>
    this.http.get<ItwercsOrder | null>(path`/order/reference/${reference}`).pipe(
      expecting((order) => !order || order.Id !== undefined),
      catchError((failure) => (failure.status === 404 ? of(null) : throwError(() => failure))),
    );

  readonly getOrdersByGuestID = (guest: VendorID) =>
    this.http.get<ItwercsOrder[]>(path`/order/guest/${guest}`);

  // Guests

  /** The brand's own record, which new guests are added to. */
  readonly getConcept = () => this.http.get<object>('/concept').pipe(expecting((answer) => !!answer));

  /**
   * `concept` is the record from getConcept, sent back whole. The check asks for some status, not
   * for success, so createAccount still has to filter out the guests that weren't accepted.
   */
  readonly createGuest = (guest: ItwercsGuest, concept: object) =>
    this.http
      .post<ItwercsNewGuestAnswer>('/concept/guest/create', { Guest: guest, Concept: concept })
      .pipe(expecting((answer) => !!answer?.Status));

  /**
   * Fails if the answer isn't an array, so callers such as getLocations can map over the result at
   * once. An empty list passes.
   */
  private getList<T>(address: string): Observable<T[]> {
    return this.http.get<T[]>(address).pipe(expecting(Array.isArray));
  }
}
