/*
 * Joins the separate Paytronix services into the one object that the rest of the app can use as
 * its loyalty and gift card provider. The factory injects the services and hands on references to
 * their methods, so a call goes straight to the service that does the work. Just a few small
 * answers are made here, from remembered values and the CMS settings.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { remembered } from '@app/core/storage/remembered';
import { map } from 'rxjs';
import { vendorProvider } from '../vendor-provider';
import { PaytronixAccountService } from './paytronix-account.service';
import { PaytronixGiftCardService } from './paytronix-gift-card.service';
import { PaytronixInboxService } from './paytronix-inbox.service';
import { PaytronixLoyaltyService } from './paytronix-loyalty.service';
import { injectOauthRedirect } from './paytronix-oauth';
import { PaytronixPushService } from './paytronix-push.service';
import { PaytronixRewardService } from './paytronix-reward.service';
import { PaytronixSessionService } from './paytronix-session.service';

@Injectable({ providedIn: 'root' })
export class PaytronixProviderService extends vendorProvider('paytronix', () => {
  // These calls need Angular's injection context, so they belong in the factory's body and not in
  // the methods it returns.
  const directus = inject(DirectusService);
  const session = inject(PaytronixSessionService);
  const account = inject(PaytronixAccountService);
  const loyalty = inject(PaytronixLoyaltyService);
  const rewards = inject(PaytronixRewardService);
  const inbox = inject(PaytronixInboxService);
  // Creating this service already has an effect: its constructor listens for the phone's address
  // and, on Android, for incoming messages. Leaving the injection out until registerApp is called
  // would delay both.
  const push = inject(PaytronixPushService);
  const giftCards = inject(PaytronixGiftCardService);

  // Methods are passed on without being bound, so a service method that uses "this" has to be an
  // arrow function property, as registerApp is in the push service. An ordinary method would get
  // this object as its "this". injectOauthRedirect is called at once because it injects services
  // itself; what it returns is the method.
  return {
    usesLinkedAccount: true,

    // Members
    getAuthToken: session.getAuthToken,
    getSSOLoginSubject: account.getSSOLoginSubject,
    getOloSSOToken: account.getOloSSOToken,
    logIn: account.logIn,
    logInWithToken: account.logInWithToken,
    logInWithFacebook: account.logInWithFacebook,
    logInWithApple: account.logInWithApple,
    connectWithFacebook: account.connectWithFacebook,
    connectWithApple: account.connectWithApple,
    logOut: account.logOut,
    getUserInfo: account.getUserInfo,
    getLoggedInUserInfo: account.getLoggedInUserInfo,
    createAccount: account.createAccount,
    updateUserInfo: account.updateUserInfo,
    deleteAccount: account.deleteAccount,
    forgotPassword: account.forgotPassword,
    getResetPasswordCode: account.getResetPasswordCode,
    resetPassword: account.resetPassword,
    redirectToOauthPage: injectOauthRedirect(),
    // Read again at every call, so a value remembered later still counts. A missing value gives
    // false.
    is3rdPartyWrapped: () => !!remembered.isThirdPartyWrapped.get(),
    // Without settings from the CMS the answer is false, so sign-in by OAuth stays off.
    isOauthEnabled: () => directus.getPaytronixSettings().pipe(map((settings) => !!settings?.enable_oauth)),

    // Points and money
    getPointsBalance: loyalty.getPointsBalance,
    getOffers: loyalty.getOffers,
    getLoyaltyActivity: loyalty.getLoyaltyActivity,
    redeemPointsFromScanner: loyalty.redeemPointsFromScanner,
    earnPoints: loyalty.earnPoints,
    checkInAtStore: loyalty.checkInAtStore,
    getLoyaltyLocations: account.getLoyaltyLocations,
    canTransferGiftCardToAccount: loyalty.canTransferGiftCardToAccount,
    transferGiftCardBalanceToAccount: loyalty.transferGiftCardBalanceToAccount,
    getLoyaltyStoredValueCardInfo: loyalty.getLoyaltyStoredValueCardInfo,

    // Rewards
    getRewards: rewards.getRewards,
    redeemReward: rewards.redeemReward,
    removeAppliedReward: rewards.removeAppliedReward,
    getAvailableLoyaltyRewards: rewards.getAvailableLoyaltyRewards,
    getPurchaseableRewards: rewards.getPurchaseableRewards,
    purchaseReward: rewards.purchaseReward,

    // Messages, friends and wallet passes
    getMessages: inbox.getMessages,
    markMessageAsRead: inbox.markMessageAsRead,
    deleteMessage: inbox.deleteMessage,
    supportsReferrals: () => true,
    getReferrals: inbox.getReferrals,
    sendReferrals: inbox.sendReferrals,
    getApplePassUrl: inbox.getApplePassUrl,
    getGooglePassData: inbox.getGooglePassData,
    markGooglePassAsSaved: inbox.markGooglePassAsSaved,
    registerApp: push.registerApp,

    // Gift cards
    getItems: giftCards.getItems,
    getPrices: giftCards.getPrices,
    purchaseCards: giftCards.purchaseCards,
    reloadGiftCard: giftCards.reloadGiftCard,
    getTransactionHistory: giftCards.getTransactionHistory,
    getBalance: giftCards.getBalance,
  };
}) {}
