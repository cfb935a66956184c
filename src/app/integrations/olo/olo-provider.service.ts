/*
 * Puts together the provider for Olo from the services that do the work, under the names that the
 * rest of the app calls. It holds no logic of its own: the function given to vendorProvider
 * injects the services, links the sign-ins and returns their methods as one object.
 */
import { Injectable, inject } from '@angular/core';
import { vendorProvider } from '../vendor-provider';
import { OloAccountService } from './olo-account.service';
import { OloBasketService } from './olo-basket.service';
import { OloGroupOrderService } from './olo-group-order.service';
import { OloLocationService } from './olo-location.service';
import { OloOrderService } from './olo-order.service';
import { oloOrdering } from './olo-ordering';
import { OloSessionService } from './olo-session.service';
import { OloSSOService } from './olo-sso.service';

@Injectable({ providedIn: 'root' })
export class OloProviderService extends vendorProvider('olo', () => {
  const sso = inject(OloSSOService);
  const account = inject(OloAccountService);
  const orders = inject(OloOrderService);
  const groupOrders = inject(OloGroupOrderService);
  // Runs while the provider is being built, before any of its methods can be called.
  sso.linkSignIns();

  // The shared ordering methods come first, so an entry below replaces one of the same name. The
  // methods are handed over without their services, so they must not depend on being called on
  // them, as arrow functions in fields don't.
  return {
    ...oloOrdering(),

    // Members
    oloAuthToken$: inject(OloSessionService).oloAuthToken$,
    completeSSOLogin: sso.completeSSOLogin,
    completeSSOLoginObservable: sso.completeSSOLoginObservable,
    logIn: account.logIn,
    logOut: account.logOut,
    getUserInfo: account.getUserInfo,
    getLoggedInUserInfo: account.getLoggedInUserInfo,
    createAccount: account.createAccount,
    updateUserInfo: account.updateUserInfo,
    deleteAccount: account.deleteAccount,
    changePassword: account.changePassword,
    forgotPassword: account.forgotPassword,

    // Orders
    getLocations: inject(OloLocationService).getLocations,
    startOrder: orders.startOrder,
    setDispatchOrDeliveryAddress: orders.setDispatchOrDeliveryAddress,
    addDonation: inject(OloBasketService).addDonation,
    submitPayment: orders.submitPayment,
    submitPaymentAsGuest: orders.submitPaymentAsGuest,
    startGroupOrder: groupOrders.startGroupOrder,
    updateGroupOrder: groupOrders.updateGroupOrder,
  };
}) {}
