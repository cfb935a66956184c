/*
 * Runs the page on which a member buys a gift card and has its balance moved to the loyalty
 * account. `open` creates the order and loads the sale config, and only then do the wizard's steps
 * appear. The wizard reports its forms into `data`, which `addCard` and `buy` read through
 * `validForms`. `buy` tokenizes the card, stores the payment info, asks for confirmation and calls
 * `charge`, which on success shows the summary and starts `transfer`. The remembered
 * `openBalanceReload` entry decides at the start whether the page opens or first warns about an
 * earlier order.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppStore } from '@app/actions/app-store';
import {
  AddGiftCardPaymentInfo,
  AddGiftCardSaleConfig,
  AddToGiftCardOrder,
  CreateNewGiftCardOrder,
  RemoveFromGiftCardOrder,
  SubmitGiftCardPayment,
} from '@app/actions/gift-card-order.actions';
import { TransferStoredValueToLoyaltyAccount } from '@app/actions/user.actions';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { PageService } from '@app/core/navigation/page.service';
import { CardVaultService } from '@app/core/payment/card-vault.service';
import { remembered } from '@app/core/storage/remembered';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { ProviderError } from '@app/records/provider-error';
import { getShownTotal } from '@app/pages/purchase-wizard/cart-total';
import { OpenPurchaseService } from '@app/pages/purchase-wizard/open-purchase.service';
import { PurchaseWizardComponent } from '@app/pages/purchase-wizard/purchase-wizard.component';
import { WizardSection, WizardSectionData, WizardStep } from '@app/pages/purchase-wizard/wizard';
import { BalanceReloadBillingInfoComponent } from './balance-reload-billing-info.component';
import { BalanceReloadMappingService } from './balance-reload-mapping.service';
import { BalanceReloadOrderSummaryComponent } from './balance-reload-order-summary.component';
import { BalanceReloadPaymentInfoComponent } from './balance-reload-payment-info.component';
import { BalanceReloadValueComponent } from './balance-reload-value.component';

/**
 * Each key becomes a step's title. String keys like these keep the order in which they are
 * written, so the order of the literal is the order of the steps.
 */
const toSteps = (steps: Record<string, WizardStep['component']>) =>
  Object.entries(steps).map(([title, component]) => ({ title, component, complete: false }));

/**
 * A function and not a constant, so that each call gives new objects with `complete` at false. The
 * positions matter: the template looks at the steps of section 0, and `charge` goes to section 1
 * for the summary.
 */
const createSections = (): WizardSection[] => [
  {
    title: 'Reload Loyalty Balance',
    steps: toSteps({
      'Choose Value': BalanceReloadValueComponent,
      'Payment Info': BalanceReloadPaymentInfoComponent,
      'Billing Info': BalanceReloadBillingInfoComponent,
    }),
    complete: false,
  },
  {
    title: 'Order Summary',
    steps: toSteps({ 'Thank you for your order': BalanceReloadOrderSummaryComponent }),
    complete: false,
  },
];

/**
 * Besides being shown, this text marks a state: the subscription in the constructor compares
 * `error` with it to see whether the warning is still on screen.
 */
const unheardOrder =
  'We didn’t hear whether your last order went through. If you get an email with a gift card, transfer its balance to your account. If not, you can try again.';

/** The member buys an e-mailed gift card, whose balance then moves to the loyalty account. */
@Component({
  selector: 'app-balance-reload',
  imports: [EmptyStateComponent, PurchaseWizardComponent, SkeletonCardComponent],
  template: `
    @if (isClosed()) {
      <app-empty-state icon="bi-wallet2">
        <h1>Reload Your Balance</h1>
        <p>{{ error() }}</p>
        <button type="button" class="ov-primary-btn" (click)="open()">Try Again</button>
      </app-empty-state>
    } @else {
      <app-purchase-wizard
        [flowType]="flowType"
        [newSections]="sections()"
        [newCurrent]="current()"
        [hideCartFunctionality]="true"
        orderType="Balance Reload"
        [order]="order()"
        [currencyCode]="currencyCode()"
        [setError]="error()"
        [showButton]="showContinue()"
        [loading]="loading()"
        buttonText="Submit Order"
        (sectionData)="data.set($event)"
        (createItem)="addCard()"
        (removeItem)="removeCard($event)"
        (nextSection)="buy()"
      >
        @if (!sections()[0].steps.length) {
          <app-skeleton-card [image]="false" />
        }
      </app-purchase-wizard>
    }
  `,
})
export class BalanceReloadComponent {
  private readonly store = inject(AppStore);
  private readonly vault = inject(CardVaultService);
  private readonly mapping = inject(BalanceReloadMappingService);
  private readonly toasts = inject(ToastService);
  private readonly purchases = inject(OpenPurchaseService);
  /**
   * Handed to `confirm`, and asked again after the charge to learn whether the page is already
   * gone.
   */
  private readonly destroyRef = inject(DestroyRef);

  protected readonly flowType = GiftCardProgramType.EGIFT;
  /** The titles show at once, the steps as soon as it is known what can be bought. */
  protected readonly sections = signal(
    createSections().map((section) => ({ ...section, steps: [] as WizardStep[] })),
  );
  /**
   * Index into `sections`: 0 while buying, 1 once the charge has gone through.
   */
  protected readonly current = signal(0);
  /** Nothing can be bought for now. */
  protected readonly isClosed = signal(false);
  /**
   * Goes to false once the charge has succeeded or has had no answer. `open` doesn't turn it back
   * on, so it stays off for as long as this component lives.
   */
  protected readonly showContinue = signal(true);
  /**
   * True from the press until `buy` has ended, whichever way it ends. It also makes `buy` ignore a
   * second press in the meantime.
   */
  protected readonly loading = signal(false);
  /**
   * Shown in the empty state while the page is closed, and otherwise passed to the wizard.
   */
  protected readonly error = signal<string | null>(null);

  private readonly slice = this.store.selectSignal(({ giftCardOrder }) => giftCardOrder);
  protected readonly order = computed(() => this.slice()?.order ?? null);
  protected readonly currencyCode = this.store.selectSignal(({ order }) => order.currencyCode);
  /**
   * Null until the wizard has sent its first forms, and `validForms` answers null for that long.
   */
  protected readonly data = signal<WizardSectionData | null>(null);

  constructor() {
    inject(PageService).initialization('Reload Your Balance', '/profile/rewards');
    // With an order still unheard of, no new one is created until the member presses Try Again or
    // the entry is reported closed.
    if (remembered.openBalanceReload.get()) this.close(unheardOrder);
    else void this.open();
    // Has to stay in the constructor, because `takeUntilDestroyed` without an argument needs an
    // injection context.
    this.purchases
      .whenClosed(remembered.openBalanceReload)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        // Any other text, or none, means that the page has moved on from the warning. Opening it
        // then would create a new order underneath what the member is doing.
        if (this.error() === unheardOrder) void this.open();
      });
  }

  /**
   * Also the handler of Try Again, so it first takes back both things that `close` has set.
   */
  protected async open(): Promise<void> {
    this.isClosed.set(false);
    this.error.set(null);
    try {
      // The offer belongs to an order.
      await this.store.run(new CreateNewGiftCardOrder());
      await this.store.run(new AddGiftCardSaleConfig(this.flowType));
      // Comes after both actions, because steps in the first section remove the skeleton card. If
      // either action fails, the page closes instead.
      this.sections.set(createSections());
    } catch (failure) {
      this.close(failureText(failure));
    }
  }

  private close(reason: string): void {
    this.error.set(reason);
    this.isClosed.set(true);
  }

  protected addCard(): void {
    const { user } = this.store.snapshot.user;
    // The `!` relies on `open` having created an order by the time a card is added.
    const { saleConfig } = this.slice()!;
    const forms = this.validForms();
    // Without valid forms, a user and a sale config there is nothing to build a card from, and the
    // call ends without a message.
    if (!forms || !user || !saleConfig) return;
    const card = this.mapping.sectionResponseDataToBalanceReloadItem(forms, saleConfig, user);
    this.store.dispatch(new AddToGiftCardOrder(card));
  }

  protected removeCard(index: number): void {
    this.store.dispatch(new RemoveFromGiftCardOrder(index));
  }

  protected async buy(): Promise<void> {
    const forms = this.validForms();
    if (!forms || this.loading()) return;
    // Read before the first `await`, so `confirm` gets the total as it stood at the press, even if
    // the store changes while the card is being tokenized.
    const shownTotal = getShownTotal(this.store);
    this.error.set(null);
    this.loading.set(true);
    try {
      const payment = this.mapping.sectionResponseDataToBalanceReloadPaymentInfo(forms);
      const billing = this.mapping.sectionResponseDataToBalanceReloadBillingInfo(forms);
      // The token has to exist before the next action, which puts it into the payment info.
      const paymentToken = await this.vault.tokenize(payment, billing);
      await this.store.run(new AddGiftCardPaymentInfo({ ...payment, paymentToken }, billing));
      // If the answer is no, nothing is charged and no error is set. The button is usable again
      // once `finally` has run.
      if (await this.purchases.confirm(shownTotal, this.destroyRef)) await this.charge();
    } catch (failure) {
      this.error.set(failureText(failure));
    } finally {
      this.loading.set(false);
    }
  }

  /** Goes on if the member leaves the page. */
  private async charge(): Promise<void> {
    // Kept from before the charge, so that `isBuyerHere` can compare the buyer with whoever is
    // signed in later. If member 7 pays and member 8 signs in while the answer is pending, it
    // gives false.
    const { user } = this.store.snapshot.user;
    const isBuyerHere = () => this.store.snapshot.user.user?.userID === user?.userID;
    try {
      await this.purchases.charge(remembered.openBalanceReload, new SubmitGiftCardPayment(this.order()!));
    } catch (failure) {
      // The card may have been charged, so a second press could charge it again.
      if (isUnanswered(failure as Failure)) this.showContinue.set(false);
      // Once the page is gone nobody sees `error`, so the message goes to a toast, but not in
      // front of another member.
      if (this.destroyRef.destroyed && isBuyerHere()) this.toasts.danger(failureText(failure));
      // Thrown on so that `buy` shows the text, and so that the lines below, which count on a paid
      // order, don't run.
      throw failure;
    }
    this.showContinue.set(false);
    this.current.set(1);
    // For the next member on this screen the money isn't meant. It stays on the gift card in the buyer's email.
    if (isBuyerHere()) void this.transfer(isBuyerHere);
  }

  /**
   * `charge` doesn't wait for this, so failures have to be dealt with here. They must not look
   * like a failed payment, since the money has been taken by now.
   */
  private async transfer(isBuyerHere: () => boolean): Promise<void> {
    try {
      const newCard = this.slice()?.newCard;
      // Thrown into the `catch` below, so a missing card gives the same toast and the same lasting
      // advice as a refused transfer.
      if (!newCard) throw new ProviderError('The new gift card isn’t ready yet.');
      await this.store.run(new TransferStoredValueToLoyaltyAccount(newCard));
      // Asked again, because the member can change while the transfer is running.
      if (isBuyerHere()) this.toasts.success('Balance Transferred');
    } catch (failure) {
      this.toasts.danger(failureText(failure, 'Transfer Unsuccessful'));
      this.error.set(
        'You have paid, but the money may not be on your account yet. If it is missing, transfer it there with the gift card in your email.',
      );
    }
    // Reached after success and failure alike: the payment itself is settled, and the advice above
    // covers a transfer that didn't work.
    this.purchases.close(remembered.openBalanceReload);
  }

  /** Null if the member has just made one of the fields invalid. */
  private validForms(): WizardSectionData | null {
    // One invalid group is enough for null, and so is missing data, where `?.` gives undefined. An
    // empty list of groups would count as valid.
    return this.data()?.groups.every(({ valid }) => valid) ? this.data() : null;
  }
}
