import { DestroyRef, Directive, inject } from '@angular/core';
import { productWithSlug } from '@app/core/cms/content-search';
import { DirectusService } from '@app/core/cms/directus.service';
import { ModeService } from '@app/core/mode/mode.service';
import { ErrorService } from '@app/core/messages/error.service';
import { toSlug } from '@app/core/utility/slug';
import { ToastService } from '@app/core/messages/toast.service';
import { OrderItem } from '@app/records/order-item';
import { Option, OptionGroup, Product } from '@app/records/product';
import { BasketAdderService } from '@app/pages/ordering/basket/basket-adder.service';
import { OrderPlaceService } from '@app/pages/ordering/order-place.service';
import { UpdateTitle } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { AddToOrder, UpdateOrderItem, UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { CurrentMember } from '@app/store/user/current-member';
import { firstValueFrom, takeUntil } from 'rxjs';
import { AgeCheckService } from '@app/pages/ordering/basket/age-check.service';
import { findLineAgain, toOrderItem } from '@app/core/utility/order-item';
import { Composition } from './composition';
import { optionGroupIsValid } from './rules/completion';
import { OptionClickEvent } from './rules/option-click';

/**
 * Customizes a product on its page or in a dialog, for a new line of the basket or an existing one. The cards
 * with the options only report clicks.
 */
@Directive()
export abstract class ProductBaseComponent {
  protected readonly composition = inject(Composition);
  protected readonly store = inject(AppStore);
  protected readonly destroyRef = inject(DestroyRef);
  protected readonly adder = inject(BasketAdderService);
  protected readonly mode = inject(ModeService);
  protected readonly toast = inject(ToastService);
  protected readonly errors = inject(ErrorService);
  private readonly place = inject(OrderPlaceService);
  private readonly directus = inject(DirectusService);
  private readonly ageCheck = inject(AgeCheckService);
  private readonly member = inject(CurrentMember);

  readonly displayOrder = this.store.selectSignal(({ order }) => order.order);
  protected readonly currencyCode = this.store.selectSignal(({ order }) => order.currencyCode);
  protected readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);

  constructor() {
    this.composition.keepUp((product) => this.compose(product));
  }

  /** Opens the next page after the product was added. */
  protected abstract afterAdd(item: OrderItem): Promise<unknown> | void;
  protected abstract afterUpdate(): Promise<unknown> | void;

  // The composition, as the views know it

  get displayProduct(): Product | null {
    return this.composition.product();
  }

  get displayOptionGroups(): OptionGroup[] {
    return this.composition.groups();
  }

  get selectedOptions(): Option[] {
    return this.composition.chosen();
  }

  get displayAdjustedPrice(): number {
    return this.composition.price;
  }

  get canAddToOrder(): boolean {
    return !!this.displayProduct && this.displayOptionGroups.every(optionGroupIsValid);
  }

  get productquant(): number {
    return this.composition.quantity();
  }

  set productquant(quantity: number) {
    this.composition.quantity.set(quantity);
  }

  get productDetails(): Composition['notes'] {
    return this.composition.notes;
  }

  get line(): OrderItem | null {
    return this.composition.line();
  }

  get productLoading(): boolean {
    return this.composition.isSaving();
  }

  get errorMessage(): string {
    return this.composition.error();
  }

  /**
   * Starts with the choices of the basket line with this id, or with none if there isn't one. A product that is read
   * again keeps its line, whose id can be another one by then.
   */
  protected async compose(product: Product, lineID?: string | null): Promise<void> {
    this.store.dispatch(new UpdateTitle(product.name));
    const contents = await firstValueFrom(this.directus.getContentProducts()).catch(() => []);
    const content = productWithSlug(contents, toSlug(product.name)) ?? null;
    const opened = this.displayOrder()?.items.find(({ orderItemID }) => orderItemID === lineID);
    const line = this.line ?? opened ?? null;
    const chosen = this.composition.start(product, { line, content, recipient: line?.guestName ?? '' });
    chosen.forEach((option) => this.afterChoice(option));
  }

  optionClicked(event: OptionClickEvent): void {
    this.composition.click(event).forEach((option) => this.afterChoice(option));
  }

  optionCounted(event: OptionClickEvent): void {
    this.composition.count(event);
  }

  removeChipClicked(option: Option): void {
    this.composition.remove(option);
  }

  /** Called for every option that the guest has chosen or that was preselected. */
  protected afterChoice(_option: Option): void {}

  protected async addOrUpdate(): Promise<void> {
    if (await this.isAsSeen()) await (this.line ? this.updateItem() : this.checkIfAlcohol());
  }

  /**
   * A press after a refusal waits until the product is read again. If it then isn't what the guest saw at the press,
   * nothing is sent.
   */
  private async isAsSeen(): Promise<boolean> {
    const { composition, wish } = this;
    if (!composition.reading() || composition.isSaving()) return true;
    composition.isSaving.set(true);
    await composition.reading();
    composition.isSaving.set(false);
    return this.wish === wish;
  }

  private get wish(): string {
    const options = this.selectedOptions.map(({ name, quantity }) => [name, quantity]);
    return JSON.stringify([this.productquant, options, this.displayAdjustedPrice, this.canAddToOrder]);
  }

  /** Asks for the guest's age before alcohol is added. */
  async checkIfAlcohol(): Promise<void> {
    if (this.displayProduct && (await this.ageCheck.passes(this.displayProduct))) await this.addToCart();
  }

  async addToCart(): Promise<void> {
    const item = this.toLine(null, this.recipient || this.place.userName || '');
    if (!(await this.isSaved(new AddToOrder(item)))) return;
    this.adder.addToCartSuccess(this.displayProduct!);
    await this.goOn(() => this.afterAdd(item));
  }

  async updateItem(): Promise<void> {
    const { line } = this;
    if (!line) return;
    // In a group order the line keeps the name of the guest to whom it belongs.
    const participant = this.place.isGroupOrder() ? line.guestName : '';
    const item = this.toLine(line.orderItemID, this.recipient || participant);
    if (!(await this.isSaved(new UpdateOrderItem(item, this.productquant)))) return;
    this.toast.success('Item updated');
    await this.goOn(() => this.afterUpdate());
  }

  /** If another tab has removed the line, the guest can add the customized product again. */
  protected async readLineAgain(line: OrderItem, before: OrderItem[]): Promise<void> {
    await this.store.tryRun(new UpdateToMostCurrentBasket(null));
    this.composition.line.set(findLineAgain(line, before, this.displayOrder()?.items ?? []));
  }

  private get recipient(): string {
    return this.place.isGroupOrder() ? '' : this.productDetails.getRawValue().recipient.trim();
  }

  private toLine(orderItemID: string | null, guestName: string | null): OrderItem {
    const { specInstr } = this.productDetails.getRawValue();
    const { displayProduct: product, selectedOptions: options, productquant: quantity } = this;
    return toOrderItem(product!, options, quantity, orderItemID, guestName, specInstr);
  }

  private async isSaved(action: object): Promise<boolean> {
    const { composition, line } = this;
    const lines = this.displayOrder()?.items ?? [];
    if (composition.isSaving()) return false;
    composition.isSaving.set(true);
    composition.error.set('');
    composition.notePlace();
    try {
      // After a sign-out the member's basket is gone.
      const end = this.store.dispatch(action).pipe(takeUntil(this.member.left$));
      const isSaved = !!(await firstValueFrom(end, { defaultValue: null }));
      composition.isSaving.set(isSaved);
      return isSaved;
    } catch (failure) {
      composition.error.set(this.errors.productError(failure));
      this.toast.danger(composition.error());
      if (line) await this.readLineAgain(line, lines);
      composition.isSaving.set(false);
      return false;
    }
  }

  private async goOn(proceed: () => Promise<unknown> | void): Promise<void> {
    try {
      // If the guest has left the product meanwhile, don't navigate.
      if (!this.composition.isLeft) await proceed();
    } finally {
      this.composition.isSaving.set(false);
    }
  }
}
