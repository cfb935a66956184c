import { Injectable, inject } from '@angular/core';
import { GroupOrder } from '@app/records/group-order';
import { ProviderError } from '@app/records/provider-error';
import { User } from '@app/records/user';
import { Observable, of, throwError } from 'rxjs';
import { VendorProvider } from '../vendor-provider';
import { ItwercsAccountService } from './itwercs-account.service';
import { ItwercsBasketService } from './itwercs-basket.service';
import { ItwercsLocationService } from './itwercs-location.service';
import { ItwercsMenuService } from './itwercs-menu.service';
import { ItwercsPaymentService } from './itwercs-payment.service';

type Offered =
  | 'getLocations'
  | 'getLocation'
  | 'getLocationBySlug'
  | 'getLocationsNear'
  | 'getLocationtableNumber'
  | 'getMenuByHandoffType'
  | 'getProduct'
  | 'chargesOptionsOnce'
  | 'emptiesMovedBaskets'
  | 'getCurrentOrder'
  | 'clearOrder'
  | 'startOrder'
  | 'transferBasket'
  | 'setOrderLocation'
  | 'validateOrder'
  | 'addToOrder'
  | 'updateBasketItem'
  | 'removeFromOrder'
  | 'setHandoffType'
  | 'setTimePreference'
  | 'setTimePreferenceToASAP'
  | 'setSpecialInstructions'
  | 'setTip'
  | 'setDispatchOrDeliveryAddress'
  | 'setBasketCustomfield'
  | 'submitPayment'
  | 'submitPaymentAsGuest'
  | 'getOrderStatus'
  | 'checkDeliveryStatus'
  | 'getOrderHistory'
  | 'reorderFromHistory'
  | 'startGroupOrder'
  | 'updateGroupOrder'
  | 'getGroupOrder'
  | 'joinGroupOrder'
  | 'forgetsMembers'
  | 'createAccount'
  | 'getUserInfo'
  | 'updateUserInfo';

/** The till of restaurants with table service. The app keeps the basket and has the card charged. */
@Injectable({ providedIn: 'root' })
export class ItwercsProviderService extends VendorProvider<Offered> {
  readonly key = 'itwercs';
  readonly integrationCMSName = 'itwercs';
  readonly chargesOptionsOnce = true;
  readonly emptiesMovedBaskets = true;
  readonly forgetsMembers = true;

  private readonly locations = inject(ItwercsLocationService);
  private readonly menus = inject(ItwercsMenuService);
  private readonly baskets = inject(ItwercsBasketService);
  private readonly payments = inject(ItwercsPaymentService);
  private readonly account = inject(ItwercsAccountService);
  private readonly basket = this.baskets.basket;

  // Locations and menus
  readonly getLocations = this.locations.getLocations;
  readonly getLocation = this.locations.getLocation;
  readonly getLocationBySlug = this.locations.getLocation;
  readonly getLocationsNear = this.locations.getLocationsNear;
  readonly getLocationtableNumber = this.locations.getLocationtableNumber;
  readonly getMenuByHandoffType = this.menus.getMenuByHandoffType;
  readonly getProduct = this.menus.getProduct;

  // The basket
  readonly getCurrentOrder = () => this.basket.getCurrentOrder();
  readonly clearOrder = () => this.basket.clearOrder();
  readonly startOrder = this.baskets.startOrder;
  readonly transferBasket = this.baskets.transferBasket;
  readonly setOrderLocation = this.baskets.setOrderLocation;
  readonly validateOrder = this.baskets.validateOrder;
  readonly addToOrder = this.basket.addToOrder.bind(this.basket);
  readonly updateBasketItem = this.baskets.updateBasketItem;
  readonly removeFromOrder = this.baskets.removeFromOrder;
  readonly setHandoffType = this.baskets.setHandoffType;
  readonly setTimePreference = this.baskets.setTimePreference;
  readonly setTimePreferenceToASAP = this.baskets.setTimePreferenceToASAP;
  readonly setSpecialInstructions = this.baskets.setSpecialInstructions;
  readonly setTip = this.baskets.setTip;
  readonly setDispatchOrDeliveryAddress = nothing;
  readonly setBasketCustomfield = nothing;

  // Placed orders
  readonly submitPayment = this.payments.submitPayment;
  readonly submitPaymentAsGuest = this.payments.submitPayment;
  readonly getOrderStatus = this.payments.getOrderStatus;
  readonly checkDeliveryStatus = nothing;
  readonly getOrderHistory = nothing;
  readonly reorderFromHistory = nothing;

  // Group orders
  readonly startGroupOrder = noGroups;
  readonly updateGroupOrder = noGroups;
  readonly getGroupOrder = noGroups;
  readonly joinGroupOrder = noGroups;

  // Guests
  readonly createAccount = this.account.createAccount;
  readonly getUserInfo = this.account.getUserInfo as () => Observable<User>;
  readonly updateUserInfo = nothing;
}

const nothing = () => of(null);

const noGroups = (): Observable<GroupOrder> =>
  throwError(() => new ProviderError('This restaurant takes no group orders.'));
