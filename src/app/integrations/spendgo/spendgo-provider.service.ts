import { Injectable, inject } from '@angular/core';
import { map } from 'rxjs';
import { VendorProvider } from '../vendor-provider';
import { SpendgoAccountService } from './spendgo-account.service';
import { SpendgoLoyaltyService } from './spendgo-loyalty.service';
import { SpendgoSessionService } from './spendgo-session.service';
import { unavailableError } from './unavailable';

type Lacking =
  | 'hasOrderingAccounts'
  | 'getOloSSOToken'
  | 'logInAsGuest'
  | 'deleteAccount'
  | 'isOauthEnabled'
  | 'redirectToOauthPage'
  | 'is3rdPartyWrapped'
  | 'usesLinkedAccount'
  | 'redeemsWithCoupons'
  | 'hasRedemptionCodes'
  | 'getAvailableLoyaltyRewards'
  | 'getOffers'
  | 'getLoyaltyActivity'
  | 'getPurchaseableRewards'
  | 'purchaseReward'
  | 'canTransferGiftCardToAccount'
  | 'getMessages'
  | 'markMessageAsRead'
  | 'deleteMessage'
  | 'getApplePassUrl'
  | 'getGooglePassData'
  | 'markGooglePassAsSaved'
  | 'supportsReferrals'
  | 'getReferrals'
  | 'sendReferrals';

@Injectable({ providedIn: 'root' })
export class SpendgoProviderService extends VendorProvider<Lacking> {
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
  readonly logInWithToken = () => unavailableError;
  readonly logInWithFacebook = () => unavailableError;
  readonly connectWithFacebook = () => unavailableError;
  readonly logInWithApple = () => unavailableError;
  readonly connectWithApple = () => unavailableError;
  readonly changePassword = () => unavailableError;
  readonly resetPassword = () => unavailableError;
  readonly cateringLink = () => unavailableError;
  readonly earnPoints = () => unavailableError;
  readonly redeemInStoreReward = () => unavailableError;
  readonly redeemBankedPoints = () => unavailableError;
  readonly voidBankedPoints = () => unavailableError;
  readonly redeemPointsFromScanner = () => unavailableError;
  readonly checkInAtStore = () => unavailableError;
  readonly getLoyaltyLocations = () => unavailableError;
  readonly transferGiftCardBalanceToAccount = () => unavailableError;
  readonly getLoyaltyStoredValueCardInfo = () => unavailableError;
}
