/*
 * Puts the app's Personica provider together from the account, loyalty, session and API services.
 * It adds no logic of its own: calls go straight to those services, apart from a few fixed answers
 * that need no request.
 */
import { Injectable, inject } from '@angular/core';
import { Reward } from '@app/records/reward';
import { EMPTY, of } from 'rxjs';
import { vendorProvider } from '../vendor-provider';
import { PersonicaAccountService } from './personica-account.service';
import { PersonicaAPIService } from './personica-api.service';
import { PersonicaLoyaltyService } from './personica-loyalty.service';
import { PersonicaSessionService } from './personica-session.service';

/**
 * The factory calls inject, so it has to run while Angular creates an instance, not when the
 * module is loaded.
 */
@Injectable({ providedIn: 'root' })
export class PersonicaProviderService extends vendorProvider('personica', () => {
  const account = inject(PersonicaAccountService);
  const loyalty = inject(PersonicaLoyaltyService);

  // The functions are handed over without their service, so each has to keep its own this, as
  // getAuthToken does. A plain method that uses this would fail here. EMPTY completes without a
  // value, so its subscribers get no list, not even an empty one.
  return {
    // Members
    getAuthToken: inject(PersonicaSessionService).getAuthToken,
    getSSOLoginSubject: account.getSSOLoginSubject,
    isOauthEnabled: inject(PersonicaAPIService).isOauthEnabled,
    logIn: account.logIn,
    logOut: account.logOut,
    getUserInfo: account.getUserInfo,
    getLoggedInUserInfo: account.getLoggedInUserInfo,
    createAccount: account.createAccount,
    updateUserInfo: account.updateUserInfo,
    forgotPassword: account.forgotPassword,

    // Points and rewards
    getPointsBalance: loyalty.getPointsBalance,
    getOffers: loyalty.getOffers,
    getLoyaltyActivity: loyalty.getLoyaltyActivity,
    getRewards: loyalty.getRewards,
    getAvailableLoyaltyRewards: loyalty.getAvailableLoyaltyRewards,
    redeemsWithCoupons: true,
    redeemReward: loyalty.redeemReward,
    removeAppliedReward: loyalty.removeAppliedReward,
    /** Members have no favorite restaurant here, so the forms don't ask for one. */
    getLoyaltyLocations: () => EMPTY,
    /** Every reward has its code from the start. */
    redeemInStoreReward: (reward: Reward) => of(reward),
  };
}) {}
