/*
 * Connects the user actions of the store to the code that carries them out. Apart from a few that
 * patch the state themselves, the handlers pass the context or the action's data to a collaborator
 * and return its stream, so that the dispatch ends or fails with it. `UserStart` is there from the
 * beginning, because `ngxsOnInit` needs it; the other collaborators are imported when an action
 * first asks for them. Control also comes back: once a member is restored, `UserStart` dispatches
 * the actions that load orders, cards and loyalty data here.
 */
import { Injectable, inject } from '@angular/core';
import { MessagingService } from '@app/core/providers/messaging.service';
import { UserService } from '@app/core/providers/user.service';
import { AppStore } from '@app/actions/app-store';
import {
  ConnectWithApple,
  ConnectWithFacebook,
  CreateAccount,
  DeleteAccount,
  DeleteMessage,
  DeleteSavedCard,
  InitializeUser,
  LogOut,
  MarkMessageAsRead,
  PurchaseReward,
  RedeemInStoreReward,
  RedeemPointsFromScanner,
  RedeemRewardPoints,
  RegisterForPushNotifications,
  ReturnRewardPoints,
  SaveCardAsDefault,
  SendPasswordChangeRequest,
  SendPasswordResetCode,
  SendPasswordResetRequest,
  SendReferrals,
  SetAdditionalUserFields,
  SetAllowLoyaltyTransfer,
  SetApplePassbookURL,
  SetGoogleWalletData,
  SetGoogleWalletSaved,
  SetInboxMessages,
  SetLoyaltyActivity,
  SetLoyaltyLocations,
  SetLoyaltyRewards,
  SetOffers,
  SetPastOrders,
  SetPurchaseableRewards,
  SetReferrals,
  SetRewards,
  SetRewardsBalances,
  SetSavedCards,
  SetThirdPartyWrapped,
  SetupCateringLink,
  SignIn,
  SignInWithApple,
  SignInWithFacebook,
  SignInWithToken,
  StopSignIn,
  TransferStoredValueToLoyaltyAccount,
  UpdateAppliedRewards,
  UpdateProfileInfo,
  UserCheckIn,
} from '@app/actions/user.actions';
import { UserContext, UserStateModel, userDefaults } from '@app/actions/user-state.model';
import { onDemand } from '@app/store/on-demand';
import { Action, NgxsOnInit, State } from '@ngxs/store';
import { tap } from 'rxjs';
import { toAdditionalUserField } from './additional-user-fields';
import { UserStart } from './user-start';

/**
 * The name is the key of the slice, so the person is found at `snapshot.user.user`. The defaults
 * hold until `UserStart` has decided who uses the app.
 */
@State<UserStateModel>({ name: 'user', defaults: userDefaults })
@Injectable()
export class UserState implements NgxsOnInit {
  private readonly store = inject(AppStore);
  private readonly userService = inject(UserService);
  private readonly messagingService = inject(MessagingService);

  /**
   * Injected directly, since the first action needs it at once and loading it on demand would only
   * delay the start.
   */
  private readonly start = inject(UserStart);
  /**
   * The dynamic `import()` lets the bundler put the class into a chunk of its own. A normal import
   * of one of these files, here or in code that loads at the start, would pull it back into the
   * first download. Handlers get the instance as the argument of their callback.
   */
  private readonly signIns = onDemand(() => import('./member-sign-in').then((file) => file.MemberSignIn));
  private readonly account = onDemand(() => import('./member-account').then((file) => file.MemberAccount));
  private readonly cards = onDemand(() => import('./saved-cards').then((file) => file.SavedCards));
  private readonly pastOrders = onDemand(() => import('./past-orders').then((file) => file.PastOrders));
  private readonly rewards = onDemand(() => import('./rewards').then((file) => file.Rewards));
  private readonly loyalty = onDemand(() => import('./loyalty-account').then((file) => file.LoyaltyAccount));
  private readonly inbox = onDemand(() => import('./inbox').then((file) => file.Inbox));
  private readonly passes = onDemand(() => import('./wallet-passes').then((file) => file.WalletPasses));
  private readonly referrals = onDemand(() => import('./referrals').then((file) => file.Referrals));

  /**
   * The two actions run side by side. The additional fields don't wait for the user, which matters
   * because `InitializeUser` may last until the device is online again.
   */
  ngxsOnInit() {
    this.store.dispatch([new InitializeUser(), new SetAdditionalUserFields()]);
  }

  // The visit

  @Action(InitializeUser)
  initializeUser(ctx: UserContext) {
    // Can also run in an app that is already in use. If the vendor then doesn't answer, the member
    // in the state is kept.
    return this.start.begin(ctx);
  }

  /**
   * Takes its data from the `app` slice and not from a vendor, so it works the same for guests and
   * members.
   */
  @Action(SetAdditionalUserFields)
  setAdditionalUserFields(ctx: UserContext) {
    return this.store
      .whenSet(({ app }) => app.mainSettings)
      .pipe(
        tap(({ custom_user_fields }) => {
          // Without custom fields in the settings, `additionalUserFields` keeps its present value.
          // Otherwise the list is replaced as a whole, not merged.
          if (!custom_user_fields) return;
          ctx.patchState({ additionalUserFields: custom_user_fields.map(toAdditionalUserField) });
        }),
      );
  }

  /**
   * Leaves the state alone. It is dispatched for a new guest session as well as for a restored
   * user, so it can't rely on a member being signed in.
   */
  @Action(RegisterForPushNotifications)
  registerForPush() {
    return this.messagingService.ask((provider) => provider.registerApp());
  }

  /**
   * Done as soon as the dispatch returns, as nothing here is asynchronous. The value describes how
   * the app is run and not the member, so it stays after a sign-out.
   */
  @Action(SetThirdPartyWrapped)
  setThirdPartyWrapped(ctx: UserContext, { isThirdPartyWrapped }: SetThirdPartyWrapped) {
    ctx.patchState({ thirdPartyWrapped: isThirdPartyWrapped });
  }

  /**
   * The link outlives a sign-out as well. If the request fails, the former link stays, because the
   * patch follows a successful answer.
   */
  @Action(SetupCateringLink)
  setupCateringLink(ctx: UserContext) {
    return this.userService
      .ask((provider) => provider.cateringLink())
      .pipe(tap((cateringLink) => ctx.patchState({ cateringLink })));
  }

  // Sign-in

  @Action(SignIn)
  signIn(ctx: UserContext, action: SignIn) {
    // The context goes along, because a successful sign-in changes the user in this slice. A wrong
    // password makes the returned stream fail, and the guest stays in the state.
    return this.signIns((signIns) => signIns.withPassword(ctx, action));
  }

  @Action(SignInWithToken)
  signInWithToken(ctx: UserContext, action: SignInWithToken) {
    return this.signIns((signIns) => signIns.withToken(ctx, action));
  }

  @Action(SignInWithFacebook)
  signInWithFacebook(ctx: UserContext, action: SignInWithFacebook) {
    return this.signIns((signIns) => signIns.withFacebook(ctx, action));
  }

  @Action(SignInWithApple)
  signInWithApple(ctx: UserContext, action: SignInWithApple) {
    return this.signIns((signIns) => signIns.withApple(ctx, action));
  }

  @Action(CreateAccount)
  createAccount(ctx: UserContext, action: CreateAccount) {
    return this.signIns((signIns) => signIns.withNewAccount(ctx, action));
  }

  @Action(StopSignIn)
  stopSignIn() {
    return this.signIns((signIns) => signIns.stop());
  }

  /**
   * Gets no context, in contrast to the sign-ins above: this connects an account and doesn't
   * change who is signed in through `ctx`.
   */
  @Action(ConnectWithFacebook)
  connectWithFacebook(_ctx: UserContext, action: ConnectWithFacebook) {
    return this.signIns((signIns) => signIns.connectFacebook(action));
  }

  @Action(ConnectWithApple)
  connectWithApple(_ctx: UserContext, action: ConnectWithApple) {
    return this.signIns((signIns) => signIns.connectApple(action));
  }

  // The account

  @Action(UpdateProfileInfo)
  updateProfileInfo(ctx: UserContext, action: UpdateProfileInfo) {
    // The action carries the complete user with the changes in it, not just the changed fields. A
    // new e-mail address must not make the member count as another person.
    return this.account((account) => account.update(ctx, action));
  }

  /**
   * Fails if the vendor doesn't sign the member out, and the user and token then stay as they are.
   */
  @Action(LogOut)
  logOut(ctx: UserContext) {
    return this.account((account) => account.logOut(ctx));
  }

  /**
   * Stricter and more lenient than `logOut` at once: if it is unclear whether the account still
   * exists, the action fails and the member stays; once it is deleted, a refused sign-out no
   * longer matters.
   */
  @Action(DeleteAccount)
  deleteAccount(ctx: UserContext) {
    return this.account((account) => account.delete(ctx));
  }

  /**
   * This and the two password actions below go straight to the provider and store nothing, so they
   * don't need the account's chunk. Callers learn the outcome from the dispatch alone.
   */
  @Action(SendPasswordChangeRequest)
  sendPasswordChangeRequest(_ctx: UserContext, { email }: SendPasswordChangeRequest) {
    return this.userService.ask((provider) => provider.forgotPassword(email));
  }

  @Action(SendPasswordResetCode)
  sendPasswordResetCode(_ctx: UserContext, { email }: SendPasswordResetCode) {
    return this.userService.ask((provider) => provider.getResetPasswordCode(email));
  }

  @Action(SendPasswordResetRequest)
  sendPasswordResetRequest(_ctx: UserContext, { password }: SendPasswordResetRequest) {
    return this.userService.ask((provider) => provider.resetPassword(password));
  }

  // Cards and orders

  @Action(SetSavedCards)
  setSavedCards(ctx: UserContext, action: SetSavedCards) {
    // Writes `savedCards` without repeats. If the request fails, the former list stays.
    return this.cards((cards) => cards.load(ctx, action));
  }

  /**
   * No context is needed, because `delete` reads the cards anew, removes the card with its repeats
   * and then dispatches `SetSavedCards`. The list is therefore written in one place, `load`.
   * `saveCardAsDefault` works in the same way.
   */
  @Action(DeleteSavedCard)
  deleteSavedCard(_ctx: UserContext, { card }: DeleteSavedCard) {
    return this.cards((cards) => cards.delete(card));
  }

  @Action(SaveCardAsDefault)
  saveCardAsDefault(_ctx: UserContext, { card }: SaveCardAsDefault) {
    return this.cards((cards) => cards.makeDefault(card));
  }

  /**
   * Dispatched by `UserStart` before the user is in the state, so loading has to wait for the
   * user. An answer that arrives after a sign-out must not be written any more.
   */
  @Action(SetPastOrders)
  setPastOrders(ctx: UserContext) {
    return this.pastOrders((orders) => orders.load(ctx));
  }

  // The loyalty program

  @Action(SetRewardsBalances)
  setRewardsBalances(ctx: UserContext, { userID }: SetRewardsBalances) {
    // The ID comes with the action, and so it does for the offers below. `UserStart` passes the
    // one it has just restored, and it may be null.
    return this.loyalty((loyalty) => loyalty.loadBalances(ctx, userID));
  }

  @Action(SetLoyaltyRewards)
  setLoyaltyRewards(ctx: UserContext) {
    return this.loyalty((loyalty) => loyalty.loadRewards(ctx));
  }

  @Action(SetOffers)
  setOffers(ctx: UserContext, { userID }: SetOffers) {
    return this.loyalty((loyalty) => loyalty.loadOffers(ctx, userID));
  }

  @Action(SetLoyaltyActivity)
  setLoyaltyActivity(ctx: UserContext) {
    return this.loyalty((loyalty) => loyalty.loadActivity(ctx));
  }

  /**
   * Not among the actions that `UserStart` dispatches for a member, so it runs when other code
   * asks for it. The locations aren't personal and stay after a sign-out.
   */
  @Action(SetLoyaltyLocations)
  setLoyaltyLocations(ctx: UserContext) {
    return this.loyalty((loyalty) => loyalty.loadLocations(ctx));
  }

  @Action(UserCheckIn)
  userCheckIn(ctx: UserContext) {
    return this.loyalty((loyalty) => loyalty.checkIn(ctx));
  }

  @Action(RedeemInStoreReward)
  redeemInStoreReward(ctx: UserContext, { reward }: RedeemInStoreReward) {
    return this.loyalty((loyalty) => loyalty.redeemInStore(ctx, reward));
  }

  /**
   * From here on, the actions that move points or pay for something hand over their data without
   * the context. What they change at the vendor's shows in this slice after another action has
   * loaded it.
   */
  @Action(RedeemRewardPoints)
  redeemRewardPoints(_ctx: UserContext, { points }: RedeemRewardPoints) {
    return this.loyalty((loyalty) => loyalty.redeemPoints(points));
  }

  @Action(ReturnRewardPoints)
  returnRewardPoints(_ctx: UserContext, { reward }: ReturnRewardPoints) {
    return this.loyalty((loyalty) => loyalty.returnPoints(reward));
  }

  @Action(RedeemPointsFromScanner)
  redeemPointsFromScanner(_ctx: UserContext, { barcode }: RedeemPointsFromScanner) {
    return this.loyalty((loyalty) => loyalty.creditScan(barcode));
  }

  @Action(SetPurchaseableRewards)
  setPurchaseableRewards(ctx: UserContext) {
    return this.loyalty((loyalty) => loyalty.loadPurchaseableRewards(ctx));
  }

  @Action(PurchaseReward)
  purchaseReward(_ctx: UserContext, action: PurchaseReward) {
    return this.loyalty((loyalty) => loyalty.purchase(action));
  }

  /**
   * Belongs to the actions that follow the restoration of a member, so the permission is asked for
   * before a transfer is offered.
   */
  @Action(SetAllowLoyaltyTransfer)
  setAllowLoyaltyTransfer(ctx: UserContext) {
    return this.loyalty((loyalty) => loyalty.loadTransferPermission(ctx));
  }

  @Action(TransferStoredValueToLoyaltyAccount)
  transferStoredValueToLoyaltyAccount(_ctx: UserContext, { from }: TransferStoredValueToLoyaltyAccount) {
    return this.loyalty((loyalty) => loyalty.transferGiftCard(from));
  }

  // Rewards on the basket

  @Action(SetRewards)
  setRewards(ctx: UserContext, action: SetRewards) {
    // The whole action goes along, as the rewards depend on more than the user.
    return this.rewards((rewards) => rewards.load(ctx, action));
  }

  /**
   * Without rewards the handler returns the empty value itself, which NGXS takes as done at once,
   * and the rewards' chunk isn't loaded for it. An empty list is truthy in JavaScript, so `[]`
   * does go on to `updateApplied`.
   */
  @Action(UpdateAppliedRewards)
  updateAppliedRewards(ctx: UserContext) {
    // If the rewards aren't loaded yet, they are marked when they arrive.
    return ctx.getState().rewards && this.rewards((rewards) => rewards.updateApplied(ctx));
  }

  // Inbox, wallet passes and referrals

  @Action(SetInboxMessages)
  setInboxMessages(ctx: UserContext) {
    return this.inbox((inbox) => inbox.load(ctx));
  }

  /**
   * The context goes along here and in `deleteMessage`, so the loaded inbox can be changed without
   * another `SetInboxMessages`.
   */
  @Action(MarkMessageAsRead)
  markMessageAsRead(ctx: UserContext, { messageId }: MarkMessageAsRead) {
    return this.inbox((inbox) => inbox.markAsRead(ctx, messageId));
  }

  @Action(DeleteMessage)
  deleteMessage(ctx: UserContext, { messageId }: DeleteMessage) {
    return this.inbox((inbox) => inbox.delete(ctx, messageId));
  }

  /**
   * Neither pass is loaded at the start of a visit, so the chunk for passes is fetched when one is
   * first asked for.
   */
  @Action(SetApplePassbookURL)
  setApplePassbookURL(ctx: UserContext) {
    return this.passes((passes) => passes.loadApplePass(ctx));
  }

  @Action(SetGoogleWalletData)
  setGoogleWalletData(ctx: UserContext) {
    return this.passes((passes) => passes.loadGooglePass(ctx));
  }

  /**
   * Hands over just the code of the pass. The state isn't passed on, so a view that depends on it
   * has to load the pass again.
   */
  @Action(SetGoogleWalletSaved)
  setGoogleWalletSaved(_ctx: UserContext, { objectCode }: SetGoogleWalletSaved) {
    return this.passes((passes) => passes.markGooglePassAsSaved(objectCode));
  }

  @Action(SetReferrals)
  setReferrals(ctx: UserContext) {
    return this.referrals((referrals) => referrals.load(ctx));
  }

  /**
   * Gets the context as well as the action, so the outcome can be written to the state that
   * `setReferrals` fills.
   */
  @Action(SendReferrals)
  sendReferrals(ctx: UserContext, action: SendReferrals) {
    return this.referrals((referrals) => referrals.send(ctx, action));
  }
}
