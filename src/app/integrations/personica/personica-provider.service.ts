import { Injectable, inject } from '@angular/core';
import { Reward } from '@app/records/reward';
import { EMPTY, of } from 'rxjs';
import { VendorProvider } from '../vendor-provider';
import { PersonicaAccountService } from './personica-account.service';
import { PersonicaAPIService } from './personica-api.service';
import { PersonicaLoyaltyService } from './personica-loyalty.service';
import { PersonicaSessionService } from './personica-session.service';

type Offered =
  | 'logIn'
  | 'logOut'
  | 'getUserInfo'
  | 'getLoggedInUserInfo'
  | 'getAuthToken'
  | 'getSSOLoginSubject'
  | 'createAccount'
  | 'updateUserInfo'
  | 'forgotPassword'
  | 'isOauthEnabled'
  | 'getPointsBalance'
  | 'getOffers'
  | 'getLoyaltyActivity'
  | 'getRewards'
  | 'getAvailableLoyaltyRewards'
  | 'redeemsWithCoupons'
  | 'redeemReward'
  | 'removeAppliedReward'
  | 'redeemInStoreReward'
  | 'getLoyaltyLocations';

@Injectable({ providedIn: 'root' })
export class PersonicaProviderService extends VendorProvider<Offered> {
  readonly key = 'personica';

  private readonly account = inject(PersonicaAccountService);
  private readonly loyalty = inject(PersonicaLoyaltyService);

  // Members
  readonly getAuthToken = inject(PersonicaSessionService).getAuthToken;
  readonly getSSOLoginSubject = this.account.getSSOLoginSubject;
  readonly isOauthEnabled = inject(PersonicaAPIService).isOauthEnabled;
  readonly logIn = this.account.logIn;
  readonly logOut = this.account.logOut;
  readonly getUserInfo = this.account.getUserInfo;
  readonly getLoggedInUserInfo = this.account.getLoggedInUserInfo;
  readonly createAccount = this.account.createAccount;
  readonly updateUserInfo = this.account.updateUserInfo;
  readonly forgotPassword = this.account.forgotPassword;

  // Points and rewards
  readonly getPointsBalance = this.loyalty.getPointsBalance;
  readonly getOffers = this.loyalty.getOffers;
  readonly getLoyaltyActivity = this.loyalty.getLoyaltyActivity;
  readonly getRewards = this.loyalty.getRewards;
  readonly getAvailableLoyaltyRewards = this.loyalty.getAvailableLoyaltyRewards;
  readonly redeemsWithCoupons = true;
  readonly redeemReward = this.loyalty.redeemReward;
  readonly removeAppliedReward = this.loyalty.removeAppliedReward;
  /** Members have no favorite restaurant here, so the forms don't ask for one. */
  readonly getLoyaltyLocations = () => EMPTY;
  /** Every reward has its code from the start. */
  readonly redeemInStoreReward = (reward: Reward) => of(reward);
}
