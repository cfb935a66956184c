/*
 * Leads the guest through buying or reloading gift cards, one section of the wizard at a time. The
 * brand's settings decide which flows there are, and changeFlowType builds the sections of one and
 * starts an order for it. The wizard hands over the forms of the open section, which are held
 * until a card is added or "Continue" is pressed; from there the data goes through the mapping
 * service into the store. The section before the last one sends the payment, with the order read
 * back from the store. Failures travel up to continueToNextClicked, which shows them.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppStore } from '@app/actions/app-store';
import {
  AddGiftCardPaymentInfo,
  AddGiftCardSaleConfig,
  AddGiftCardShippingInfo,
  AddToGiftCardOrder,
  CreateNewGiftCardOrder,
  ReloadGiftCard,
  RemoveFromGiftCardOrder,
  SubmitGiftCardPayment,
  ValidateGiftCardOrder,
} from '@app/actions/gift-card-order.actions';
import { DirectusService } from '@app/core/cms/directus.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { PageService } from '@app/core/navigation/page.service';
import { CardVaultService } from '@app/core/payment/card-vault.service';
import { remembered } from '@app/core/storage/remembered';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SkeletonCardComponent } from '@app/core/ui/skeleton-card.component';
import { SpeechService } from '@app/core/ui/speech.service';
import { GiftCardOrderItem } from '@app/records/gift-card-order';
import { getShownTotal } from '@app/pages/purchase-wizard/cart-total';
import { OpenPurchaseService } from '@app/pages/purchase-wizard/open-purchase.service';
import { PurchaseWizardComponent } from '@app/pages/purchase-wizard/purchase-wizard.component';
import { leadBackBySections } from '@app/pages/purchase-wizard/lead-back';
import { WizardSection, WizardSectionData } from '@app/pages/purchase-wizard/wizard';
import { GiftCardFlow, createSections, giftCardFlows } from './gift-card-flows';
import { GiftCardMappingService } from './gift-card-mapping.service';
import { toRechargeOrder } from './recharge-order';

/** Index of the section to which a refused card leads back. */
const paymentSection = 1;

/** Sells gift cards and puts money on them. */
@Component({
  selector: 'app-gift-card-purchase',
  imports: [EmptyStateComponent, PurchaseWizardComponent, SkeletonCardComponent],
  template: `
    @if (isLastOrderOpen()) {
      <app-empty-state icon="bi-envelope">
        <p>
          We didn’t hear whether your last order went through, and your card may have been charged. Please
          look for the e-mail about it before you order again.
        </p>
        <button type="button" class="ov-primary-btn" (click)="orderAgain()">Order Again</button>
      </app-empty-state>
    }
    <app-purchase-wizard
      [hidden]="isLastOrderOpen()"
      [flowTypes]="flows()"
      [flowType]="flow()?.key ?? ''"
      [newSections]="sections()"
      [orderType]="flow()?.orderType ?? ''"
      [order]="order() ?? null"
      [newCurrent]="current()"
      [canSkip]="canSkip() && hasSteps() && current() === 0"
      [setError]="error()"
      [showButton]="showContinue()"
      [loading]="loading()"
      [buttonText]="buttonText()"
      [currencyCode]="currencyCode()"
      (sectionData)="retrieveSectionData($event)"
      (createItem)="createCardClicked($event)"
      (removeItem)="removeItemClicked($event)"
      (nextSection)="continueToNextClicked($event)"
      (changeFlow)="chooseFlow($event)"
    >
      @if (hasFailed()) {
        <app-empty-state icon="bi-gift">
          <p>We couldn’t find out which gift cards there are.</p>
          <button type="button" class="ov-primary-btn" (click)="changeFlowType(flow()!.key)">
            Try Again
          </button>
        </app-empty-state>
      } @else if (!hasSteps()) {
        <app-skeleton-card />
      }
    </app-purchase-wizard>
  `,
})
export class GiftCardPurchaseComponent {
  private readonly store = inject(AppStore);
  private readonly mapping = inject(GiftCardMappingService);
  private readonly vault = inject(CardVaultService);
  private readonly toasts = inject(ToastService);
  private readonly speech = inject(SpeechService);
  private readonly purchases = inject(OpenPurchaseService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly flows = signal<GiftCardFlow[]>([]);
  /**
   * Stays null until the settings have arrived and the first flow is opened.
   */
  protected readonly flow = signal<GiftCardFlow | null>(null);
  protected readonly sections = signal<WizardSection[]>([]);
  /** It is known what can be bought. */
  protected readonly hasSteps = computed(() => !!this.sections().at(0)?.steps.length);
  /**
   * Index into the sections. It is changed only through open(), which also drops the forms of the
   * section being left.
   */
  protected readonly current = signal(0);
  /** The guest has come back to a cart that was ready. */
  protected readonly canSkip = signal(false);
  /**
   * Also serves as a lock: while it is true, continueToNextClicked ignores another press, so one
   * order isn't sent twice.
   */
  protected readonly loading = signal(false);
  /** What is for sale could not be read. */
  protected readonly hasFailed = signal(false);
  /** The guest left or reloaded the page before the vendor had answered. */
  protected readonly isLastOrderOpen = signal(!!remembered.openGiftCardOrder.get());
  protected readonly error = signal<string | null>(null);
  /** The vendor may have charged the card without answering, so nothing more can be bought here. */
  private readonly isOutcomeUnknown = signal(false);

  /**
   * Undefined until an order has been created, hence the fallbacks wherever it is read.
   */
  protected readonly order = this.store.selectSignal(({ giftCardOrder }) => giftCardOrder?.order);
  protected readonly currencyCode = this.store.selectSignal(({ order }) => order.currencyCode);
  /** How many sections follow. */
  private readonly remaining = computed(() => this.sections().length - 1 - this.current());
  /**
   * With four sections, remaining is 3 on the first, 1 on the third, where the button reads
   * "Submit Order", and 0 on the last, where it disappears.
   */
  protected readonly showContinue = computed(() => this.remaining() !== 0 && !this.isOutcomeUnknown());
  protected readonly buttonText = computed(() => (this.remaining() === 1 ? 'Submit Order' : 'Continue'));

  /** The forms of the current section, which the guest may still be changing. */
  private forms: WizardSectionData | null = null;
  /** What the guest has put into the cart of each flow, and whether "Continue" could be pressed. */
  private readonly carts = new Map<string, { giftCards: GiftCardOrderItem[]; isReady: boolean }>();

  constructor() {
    const page = inject(PageService);
    page.initialization('Gift Cards', pageSlug('home'));
    page.describe('Gift Cards');
    inject(DirectusService)
      .getPaytronixSettings()
      .pipe(takeUntilDestroyed())
      .subscribe((settings) => {
        // A flow is kept if its setting is truthy, so missing settings leave none. The order of
        // giftCardFlows is kept, and its first remaining flow is opened.
        this.flows.set(giftCardFlows.filter(({ setting }) => settings?.[setting]));
        if (this.flows().length) void this.changeFlowType(this.flows()[0].key);
      });
    // The index is given as 0, as on the first section, once "Continue" is hidden: after the last
    // step or after a payment without an answer.
    leadBackBySections(
      () => (this.showContinue() ? this.current() : 0),
      () => this.goBack(),
      this.loading,
    );
    this.purchases
      .whenClosed(remembered.openGiftCardOrder)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.isLastOrderOpen.set(false));
  }

  /** The chosen one can be pressed, too. */
  protected chooseFlow(key: string): void {
    // "Try Again" calls changeFlowType directly, because this check would ignore the key of the
    // current flow.
    if (key !== this.flow()?.key) void this.changeFlowType(key);
  }

  /** Every flow has its own cart. */
  protected async changeFlowType(key: string): Promise<void> {
    // The old cart has to be read before CreateNewGiftCardOrder replaces the order below. On "Try
    // Again" the old and the new flow are the same, so the cart is saved and taken out again in
    // one call.
    const before = this.flow();
    const flow = this.flows().find((each) => each.key === key)!;
    const sections = createSections(flow);
    if (before) {
      const giftCards = this.order()?.giftCards ?? [];
      // A cart that could be skipped before stays ready even if the first section, built anew,
      // hasn't been completed again. An empty cart is never ready.
      const isReady = !!giftCards.length && (this.canSkip() || this.sections()[0].complete);
      this.carts.set(before.key, { giftCards, isReady });
    }
    const cart = this.carts.get(key);
    this.flow.set(flow);
    this.canSkip.set(!!cart?.isReady);
    this.forms = null;
    this.hasFailed.set(false);
    this.error.set(null);
    // The titles show at once, the steps as soon as it is known what can be bought.
    const titles = sections.map((section) => ({ ...section, steps: [] }));
    // This array also marks the call: if the guest picks another flow during the waits below, the
    // sections hold a different array and the older call stops at the comparison.
    this.sections.set(titles);
    await this.store.run(new CreateNewGiftCardOrder(cart?.giftCards));
    // A flow without a program needs no sale configuration and counts as offered at once. For the
    // others, a failed load shows "Try Again" instead of the steps.
    const isOffered = !flow.program || (await this.store.tryRun(new AddGiftCardSaleConfig(flow.program)));
    if (this.sections() !== titles) return;
    this.hasFailed.set(!isOffered);
    if (isOffered) this.sections.set(sections);
    // Cards put back from an earlier visit are validated again. Nothing waits for this, so the
    // steps are usable meanwhile.
    if (this.order()?.giftCards.length) void this.store.tryRun(new ValidateGiftCardOrder(this.order()!));
  }

  protected orderAgain(): void {
    this.purchases.close(remembered.openGiftCardOrder);
    this.isLastOrderOpen.set(false);
  }

  protected retrieveSectionData(forms: WizardSectionData): void {
    // Shipping goes into the store with each hand-over, without waiting for "Continue". Payment
    // does wait, since it has to be exchanged for a token first.
    this.forms = forms;
    if (this.isShipping(forms)) this.setShipping(forms);
  }

  protected createCardClicked(quantity: number): void {
    const forms = this.readForms();
    if (!forms) return;
    // The configuration is null for a flow that loads none, and toCard is given that null.
    const { saleConfig = null } = this.store.snapshot.giftCardOrder ?? {};
    const card = this.flow()!.toCard(this.mapping, forms, saleConfig);
    this.store.dispatch(new AddToGiftCardOrder({ ...card, quantity }));
    this.speech.say('Added to your cart');
  }

  protected removeItemClicked(index: number): void {
    // The order is read after the dispatch, so it counts what is left: removing the only card
    // while on section 2 leads back to section 0, but removing one of two cards changes no
    // section.
    this.store.dispatch(new RemoveFromGiftCardOrder(index));
    // Without a card there is nothing to pay, and only the first section adds one.
    if (this.order()?.giftCards.length || this.current() === 0) return;
    this.error.set(null);
    this.open(0);
  }

  protected async continueToNextClicked(index: number): Promise<void> {
    this.error.set(null);
    // The first section only fills the cart.
    if (index === 0) return this.open(1);
    const forms = this.readForms();
    if (!forms || this.loading()) return;
    this.loading.set(true);
    // Taken before the steps below change the order, so that buy() asks for confirmation of the
    // total the guest saw when pressing the button.
    const shownTotal = getShownTotal(this.store);
    try {
      if (this.isShipping(forms)) this.setShipping(forms);
      else await this.setPayment(forms);
      // The details of this section must be in the store by now, because buy() reads the order
      // from there.
      if (this.remaining() === 1) await this.buy(shownTotal);
      this.open(index + 1);
    } catch (failure) {
      // Whatever failed above skips the opening of the next section. The message survives a lead
      // back to the payment section, as open() leaves the error alone.
      this.error.set(failureText(failure));
    } finally {
      this.loading.set(false);
    }
  }

  /** Null if the guest has just changed something so that it is no longer valid. */
  private readForms(): WizardSectionData | null {
    // Validity is checked at the moment of use, as the forms may have changed since they were
    // handed over. Before any hand-over the result is null as well. Angular doesn't count a group
    // with a pending check as valid.
    return this.forms?.groups.every(({ valid }) => valid) ? this.forms : null;
  }

  private isShipping({ id }: WizardSectionData): boolean {
    // The title has to match the one in the flow's sections exactly. Otherwise
    // continueToNextClicked would treat the shipping forms as payment and try to tokenize them.
    return this.sections()[id].title === 'Shipping Info';
  }

  private setShipping(forms: WizardSectionData): void {
    this.store.dispatch(new AddGiftCardShippingInfo(this.mapping.sectionResponseDataToShippingInfo(forms)));
  }

  private async setPayment(forms: WizardSectionData): Promise<void> {
    const payment = this.mapping.sectionResponseDataToPaymentInfo(forms);
    const billing = this.mapping.sectionResponseDataToBillingInfo(forms);
    // If no token can be had, the error passes to continueToNextClicked and the order keeps its
    // former payment details.
    const paymentToken = await this.vault.tokenize(payment, billing);
    await this.store.run(new AddGiftCardPaymentInfo({ ...payment, paymentToken }, billing));
  }

  private async buy(shownTotal: number): Promise<void> {
    // Read only now, so that it includes the payment token. A flow without a program reloads a
    // card; the others submit a new order.
    const order = this.order()!;
    if (!this.flow()!.program) return this.charge(new ReloadGiftCard(toRechargeOrder(order)));
    if (await this.purchases.confirm(shownTotal, this.destroyRef)) {
      await this.charge(new SubmitGiftCardPayment(order));
    }
  }

  private async charge(purchase: object): Promise<void> {
    try {
      await this.purchases.charge(remembered.openGiftCardOrder, purchase);
      // Reached only when the charge has succeeded. If the guest has left by then, the wizard
      // can't show the result, so a toast does.
      this.purchases.close(remembered.openGiftCardOrder);
      if (this.destroyRef.destroyed) {
        this.toasts.success('Thank you, your order has been sent to our processor.');
      }
    } catch (failure) {
      this.isOutcomeUnknown.set(isUnanswered(failure as Failure));
      // A card refused on section 2 leads back to section 1, where it can be changed; refused on
      // section 1, the guest is there already. Without an answer the section stays, and "Continue"
      // disappears to prevent a second charge.
      const leadsBack = !this.isOutcomeUnknown() && this.current() !== paymentSection;
      if (leadsBack) this.open(paymentSection);
      // The cart, which also shows this, is far below on a phone, or the guest has left the page.
      if (leadsBack || this.destroyRef.destroyed) this.toasts.danger(failureText(failure));
      // Passed on so that continueToNextClicked shows the message and doesn't open the next
      // section.
      throw failure;
    }
  }

  private goBack(): void {
    // Whoever goes back has already passed the first section, so it needn't be filled in again to
    // continue.
    this.canSkip.set(true);
    this.open(this.current() - 1);
  }

  private open(index: number): void {
    // Old forms must not be submitted for the new section. Until the wizard hands over the new
    // ones, readForms returns null and "Continue" does nothing beyond the first section.
    this.forms = null;
    this.current.set(index);
  }
}
