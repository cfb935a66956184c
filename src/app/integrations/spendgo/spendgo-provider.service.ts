/*
 * Builds the app's provider for Spendgo by handing its operations to the session, account and
 * loyalty services. The factory injects the three and returns a table of functions, so the work
 * itself stays in those services. Operations that Spendgo lacks fail with `unavailableError`.
 */
import { Injectable, inject } from '@angular/core';
import { map } from 'rxjs';
import { notImplemented, vendorProvider } from '../vendor-provider';
import { SpendgoAccountService } from './spendgo-account.service';
import { SpendgoLoyaltyService } from './spendgo-loyalty.service';
import { SpendgoSessionService } from './spendgo-session.service';
import { unavailableError } from './unavailable';

@Injectable({ providedIn: 'root' })
export class SpendgoProviderService extends vendorProvider('spendgo', () => {
  const session = inject(SpendgoSessionService);
  const account = inject(SpendgoAccountService);
  const loyalty = inject(SpendgoLoyaltyService);

  // The functions of `account` and `loyalty` are handed over detached from their service, so each
  // must work without being called on it, as an arrow function does.
  return {
    // Members
    getAuthToken: () =>
      session.getAccessToken().pipe(map((access_token) => (access_token ? { access_token } : null))),
    getSSOLoginSubject: account.getSSOLoginSubject,
    logIn: account.logIn,
    logOut: account.logOut,
    getUserInfo: account.getUserInfo,
    getLoggedInUserInfo: account.getLoggedInUserInfo,
    createAccount: account.createAccount,
    updateUserInfo: account.updateUserInfo,
    forgotPassword: account.forgotPassword,
    getResetPasswordCode: account.forgotPassword,

    // Points and rewards
    getPointsBalance: loyalty.getPointsBalance,
    getRewards: loyalty.getRewards,
    redeemReward: loyalty.redeemReward,
    removeAppliedReward: loyalty.removeAppliedReward,

    // Not offered
    refuse: () => unavailableError,
    // One shared observable is enough, since `throwError` makes a new error for each subscriber.
    cateringLink: () => unavailableError,
    checkInAtStore: () => unavailableError,
    getLoyaltyLocations: () => unavailableError,
    deleteAccount: notImplemented,
  };
}) {}
