import { Injectable, inject } from '@angular/core';
import { map } from 'rxjs';
import { VendorProvider, notImplemented } from '../vendor-provider';
import { SpendgoAccountService } from './spendgo-account.service';
import { SpendgoLoyaltyService } from './spendgo-loyalty.service';
import { SpendgoSessionService } from './spendgo-session.service';
import { unavailableError } from './unavailable';

type Offered =
  | 'getAuthToken'
  | 'getSSOLoginSubject'
  | 'logIn'
  | 'logOut'
  | 'getUserInfo'
  | 'getLoggedInUserInfo'
  | 'createAccount'
  | 'updateUserInfo'
  | 'forgotPassword'
  | 'getResetPasswordCode'
  | 'getPointsBalance'
  | 'getRewards'
  | 'redeemReward'
  | 'removeAppliedReward';

@Injectable({ providedIn: 'root' })
export class SpendgoProviderService extends VendorProvider<Offered> {
  readonly key = 'spendgo';

  private readonly session = inject(SpendgoSessionService);
  private readonly account = inject(SpendgoAccountService);
  private readonly loyalty = inject(SpendgoLoyaltyService);

  // Members
  readonly getAuthToken = () =>
    this.session.getAccessToken().pipe(map((access_token) => (access_token ? { access_token } : null)));
  readonly getSSOLoginSubject = this.account.getSSOLoginSubject;
  readonly logIn = this.account.logIn;
  readonly logOut = this.account.logOut;
  readonly getUserInfo = this.account.getUserInfo;
  readonly getLoggedInUserInfo = this.account.getLoggedInUserInfo;
  readonly createAccount = this.account.createAccount;
  readonly updateUserInfo = this.account.updateUserInfo;
  readonly forgotPassword = this.account.forgotPassword;
  readonly getResetPasswordCode = this.account.forgotPassword;

  // Points and rewards
  readonly getPointsBalance = this.loyalty.getPointsBalance;
  readonly getRewards = this.loyalty.getRewards;
  readonly redeemReward = this.loyalty.redeemReward;
  readonly removeAppliedReward = this.loyalty.removeAppliedReward;

  // Not offered
  override readonly refuse = () => unavailableError;
  override readonly cateringLink = () => unavailableError;
  override readonly checkInAtStore = () => unavailableError;
  override readonly getLoyaltyLocations = () => unavailableError;
  override readonly deleteAccount = notImplemented;
}
