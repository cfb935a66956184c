import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { remembered } from '@app/core/storage/remembered';
import { PaytronixProvider } from '@app/records/providers/vendor-providers';
import { map } from 'rxjs';
import { VendorProvider } from '../vendor-provider';
import { PaytronixAccountService } from './paytronix-account.service';
import { PaytronixGiftCardService } from './paytronix-gift-card.service';
import { PaytronixInboxService } from './paytronix-inbox.service';
import { PaytronixLoyaltyService } from './paytronix-loyalty.service';
import { injectOauthRedirect } from './paytronix-oauth';
import { PaytronixPushService } from './paytronix-push.service';
import { PaytronixRewardService } from './paytronix-reward.service';
import { PaytronixSessionService } from './paytronix-session.service';

type Offered =
  | 'usesLinkedAccount'
  | 'getAuthToken'
  | 'getSSOLoginSubject'
  | 'getOloSSOToken'
  | 'logIn'
  | 'logInWithToken'
  | 'logInWithFacebook'
  | 'logInWithApple'
  | 'connectWithFacebook'
  | 'connectWithApple'
  | 'logOut'
  | 'getUserInfo'
  | 'getLoggedInUserInfo'
  | 'createAccount'
  | 'updateUserInfo'
  | 'deleteAccount'
  | 'forgotPassword'
  | 'getResetPasswordCode'
  | 'resetPassword'
  | 'redirectToOauthPage'
  | 'is3rdPartyWrapped'
  | 'isOauthEnabled'
  | 'getPointsBalance'
  | 'getOffers'
  | 'getLoyaltyActivity'
  | 'redeemPointsFromScanner'
  | 'earnPoints'
  | 'checkInAtStore'
  | 'getLoyaltyLocations'
  | 'canTransferGiftCardToAccount'
  | 'transferGiftCardBalanceToAccount'
  | 'getLoyaltyStoredValueCardInfo'
  | 'getRewards'
  | 'redeemReward'
  | 'removeAppliedReward'
  | 'getAvailableLoyaltyRewards'
  | 'getPurchaseableRewards'
  | 'purchaseReward'
  | 'getMessages'
  | 'markMessageAsRead'
  | 'deleteMessage'
  | 'supportsReferrals'
  | 'getReferrals'
  | 'sendReferrals'
  | 'getApplePassUrl'
  | 'getGooglePassData'
  | 'markGooglePassAsSaved'
  | 'registerApp'
  | 'getItems'
  | 'getPrices'
  | 'purchaseCards'
  | 'reloadGiftCard'
  | 'getTransactionHistory'
  | 'getBalance';

@Injectable({ providedIn: 'root' })
export class PaytronixProviderService extends VendorProvider<Offered> implements PaytronixProvider {
  readonly key = 'paytronix';
  readonly usesLinkedAccount = true;

  private readonly directus = inject(DirectusService);
  private readonly session = inject(PaytronixSessionService);
  private readonly account = inject(PaytronixAccountService);
  private readonly loyalty = inject(PaytronixLoyaltyService);
  private readonly rewards = inject(PaytronixRewardService);
  private readonly inbox = inject(PaytronixInboxService);
  private readonly push = inject(PaytronixPushService);
  private readonly giftCards = inject(PaytronixGiftCardService);

  // Members
  readonly getAuthToken = this.session.getAuthToken;
  readonly getSSOLoginSubject = this.account.getSSOLoginSubject;
  readonly getOloSSOToken = this.account.getOloSSOToken;
  readonly logIn = this.account.logIn;
  readonly logInWithToken = this.account.logInWithToken;
  readonly logInWithFacebook = this.account.logInWithFacebook;
  readonly logInWithApple = this.account.logInWithApple;
  readonly connectWithFacebook = this.account.connectWithFacebook;
  readonly connectWithApple = this.account.connectWithApple;
  readonly logOut = this.account.logOut;
  readonly getUserInfo = this.account.getUserInfo;
  readonly getLoggedInUserInfo = this.account.getLoggedInUserInfo;
  readonly createAccount = this.account.createAccount;
  readonly updateUserInfo = this.account.updateUserInfo;
  readonly deleteAccount = this.account.deleteAccount;
  readonly forgotPassword = this.account.forgotPassword;
  readonly getResetPasswordCode = this.account.getResetPasswordCode;
  readonly resetPassword = this.account.resetPassword;
  readonly redirectToOauthPage = injectOauthRedirect();
  readonly is3rdPartyWrapped = () => !!remembered.isThirdPartyWrapped.get();
  readonly isOauthEnabled = () =>
    this.directus.getPaytronixSettings().pipe(map((settings) => !!settings?.enable_oauth));

  // Points and money
  readonly getPointsBalance = this.loyalty.getPointsBalance;
  readonly getOffers = this.loyalty.getOffers;
  readonly getLoyaltyActivity = this.loyalty.getLoyaltyActivity;
  readonly redeemPointsFromScanner = this.loyalty.redeemPointsFromScanner;
  readonly earnPoints = this.loyalty.earnPoints;
  readonly checkInAtStore = this.loyalty.checkInAtStore;
  readonly getLoyaltyLocations = this.account.getLoyaltyLocations;
  readonly canTransferGiftCardToAccount = this.loyalty.canTransferGiftCardToAccount;
  readonly transferGiftCardBalanceToAccount = this.loyalty.transferGiftCardBalanceToAccount;
  readonly getLoyaltyStoredValueCardInfo = this.loyalty.getLoyaltyStoredValueCardInfo;

  // Rewards
  readonly getRewards = this.rewards.getRewards;
  readonly redeemReward = this.rewards.redeemReward;
  readonly removeAppliedReward = this.rewards.removeAppliedReward;
  readonly getAvailableLoyaltyRewards = this.rewards.getAvailableLoyaltyRewards;
  readonly getPurchaseableRewards = this.rewards.getPurchaseableRewards;
  readonly purchaseReward = this.rewards.purchaseReward;

  // Messages, friends and wallet passes
  readonly getMessages = this.inbox.getMessages;
  readonly markMessageAsRead = this.inbox.markMessageAsRead;
  readonly deleteMessage = this.inbox.deleteMessage;
  readonly supportsReferrals = () => true;
  readonly getReferrals = this.inbox.getReferrals;
  readonly sendReferrals = this.inbox.sendReferrals;
  readonly getApplePassUrl = this.inbox.getApplePassUrl;
  readonly getGooglePassData = this.inbox.getGooglePassData;
  readonly markGooglePassAsSaved = this.inbox.markGooglePassAsSaved;
  readonly registerApp = this.push.registerApp;

  // Gift cards
  readonly getItems = this.giftCards.getItems;
  readonly getPrices = this.giftCards.getPrices;
  readonly purchaseCards = this.giftCards.purchaseCards;
  readonly reloadGiftCard = this.giftCards.reloadGiftCard;
  readonly getTransactionHistory = this.giftCards.getTransactionHistory;
  readonly getBalance = this.giftCards.getBalance;
}
