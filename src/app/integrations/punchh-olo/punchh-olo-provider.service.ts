/*
 * Assembles the object through which the app serves a brand whose members are at Punchh and whose
 * orders go to Olo. The general Olo ordering is laid down first, and the entries of the more
 * specific services are laid over it. The sign-in methods are handed over as bare references,
 * which works because they are arrow functions held in fields and keep their own `this`.
 */
import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { of, throwError } from 'rxjs';
import { oloOrdering } from '../olo/olo-ordering';
import { PunchhAPIService } from '../punchh/punchh-api.service';
import { vendorProvider } from '../vendor-provider';
import { PunchhOloAccountService } from './punchh-olo-account.service';
import { PunchhOloLoyaltyService } from './punchh-olo-loyalty.service';
import { PunchhOloOrderService } from './punchh-olo-order.service';
import { PunchhOloSignInService } from './punchh-olo-sign-in.service';

/** Members belong to Punchh's loyalty program, and order at Olo. */
@Injectable({ providedIn: 'root' })
export class PunchhOloProviderService extends vendorProvider('punchh-olo', () => {
  // inject needs an injection context, so these calls belong here, where the provider is built,
  // and not inside one of the methods below.
  const punchh = inject(PunchhAPIService);
  const signIns = inject(PunchhOloSignInService);
  const account = inject(PunchhOloAccountService);
  const loyalty = inject(PunchhOloLoyaltyService);
  const orders = inject(PunchhOloOrderService);

  // Reads the opened address before the object below is handed out, so a sign-in that began with
  // it is already under way when a caller first uses the provider.
  signIns.followArrivals();

  // Later keys replace earlier ones, so an entry below wins over one of the same name from
  // oloOrdering. Moving the spread to the end would reverse that.
  return {
    ...oloOrdering(),
    hasRedemptionCodes: true,

    // Members
    logIn: signIns.logIn,
    logInWithToken: signIns.logInWithToken,
    logInWithFacebook: signIns.logInWithFacebook,
    logInWithApple: signIns.logInWithApple,
    connectWithFacebook: () => throwError(() => new Error('Not Implemented')),
    logOut: account.logOut,
    getUserInfo: account.getUserInfo,
    getLoggedInUserInfo: account.getLoggedInUserInfo,
    createAccount: account.createAccount,
    updateUserInfo: account.updateUserInfo,
    deleteAccount: account.deleteAccount,
    changePassword: account.changePassword,
    forgotPassword: account.forgotPassword,
    renewSession: account.renewOloToken,
    isOauthEnabled: punchh.isOauthEnabled,
    redirectToOauthPage: punchh.redirectToOauthPage,
    // Read at each call, because a security token can arrive while the app is running and set the
    // flag then.
    is3rdPartyWrapped: () => !!remembered.isThirdPartyWrapped.get(),
    cateringLink: account.cateringLink,

    // The loyalty program
    getPointsBalance: loyalty.getPointsBalance,
    getAvailableLoyaltyRewards: loyalty.getAvailableLoyaltyRewards,
    getLoyaltyActivity: loyalty.getLoyaltyActivity,
    // Answers null and completes without a request.
    getOffers: () => of(null),
    getLoyaltyLocations: account.getLoyaltyLocations,
    redeemInStoreReward: loyalty.redeemInStoreReward,
    redeemBankedPoints: loyalty.redeemBankedPoints,
    voidBankedPoints: loyalty.voidBankedPoints,
    redeemPointsFromScanner: loyalty.redeemPointsFromScanner,
    getMessages: loyalty.getMessages,
    markMessageAsRead: loyalty.markMessageAsRead,
    deleteMessage: loyalty.deleteMessage,

    // Orders
    getLocations: orders.getLocations,
    startOrder: orders.startOrder,
    setDispatchOrDeliveryAddress: orders.setDispatchOrDeliveryAddress,
    submitPayment: orders.submitPayment,
    submitPaymentAsGuest: orders.submitPaymentAsGuest,
    startGroupOrder: orders.startGroupOrder,
    updateGroupOrder: orders.updateGroupOrder,
  };
}) {}
