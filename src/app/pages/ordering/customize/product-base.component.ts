import { DestroyRef, Directive, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { DirectusService } from '@app/core/cms/directus.service';
import { ModeService } from '@app/core/mode/mode.service';
import { ErrorService } from '@app/core/messages/error.service';
import { toSlug } from '@app/core/utility/slug';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure } from '@app/core/messages/vendor-failure';
import { ContentProduct } from '@app/integrations/records/cms/content-product';
import { OrderItem } from '@app/integrations/records/order-item';
import { Option, OptionGroup, Product } from '@app/integrations/records/product';
import { BasketAdderService } from '@app/pages/ordering/basket/basket-adder.service';
import { OrderPlaceService } from '@app/pages/ordering/order-place.service';
import { UpdateTitle } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { AddToOrder, UpdateOrderItem } from '@app/actions/order.actions';
import { CurrentMember } from '@app/store/user/current-member';
import { firstValueFrom, takeUntil } from 'rxjs';
import { AgeCheckService } from '@app/pages/ordering/basket/age-check.service';
import { getSelectedOptions } from './rules/chosen-options';
import { inBrandOrder } from './rules/group-order';
import {
  OptionClickEvent,
  clickOption,
  isComplete,
  removeOption,
  shownGroups,
  shownPrice,
} from './rules/option-click';
import { toOrderItem } from './rules/order-item';
import { dropProposals, takeProposals } from './rules/proposals';
import { recursivelySetSelectedOptions } from './rules/start-marks';

/**
 * A product that the guest makes theirs, on its page or in a dialog, for a new line of the basket or one that is there
 * already. The choices are marked in a copy of the product, by the rules in `option-rules/`. The cards that show the
 * options only report clicks.
 */
@Directive()
export abstract class ProductBaseComponent {
  protected readonly store = inject(AppStore);
  protected readonly destroyRef = inject(DestroyRef);
  protected readonly adder = inject(BasketAdderService);
  protected readonly mode = inject(ModeService);
  protected readonly toast = inject(ToastService);
  private readonly place = inject(OrderPlaceService);
  private readonly directus = inject(DirectusService);
  private readonly errors = inject(ErrorService);
  private readonly ageCheck = inject(AgeCheckService);
  private readonly member = inject(CurrentMember);

  readonly displayOrder = this.store.selectSignal(({ order }) => order.order);
  /** The copy in which the choices are marked. */
  displayProduct: Product | null = null;
  /** What the brand adds to the product. */
  directusProd: ContentProduct | null = null;
  /** The groups of the product and of its chosen options. */
  displayOptionGroups: OptionGroup[] = [];
  /** What the restaurant will be told. A new list after every change. */
  selectedOptions: Option[] = [];
  /** In cents, for one. */
  displayAdjustedPrice = 0;
  canAddToOrder = false;
  productquant = 1;
  /** The product as the restaurant offers it. */
  private original: Product | null = null;
  /** The basket line that is being changed; null for a new one. */
  line: OrderItem | null = null;
  readonly productDetails = new FormGroup({
    recipient: new FormControl('', { nonNullable: true }),
    specInstr: new FormControl('', { nonNullable: true }),
  });
  /** It is being added or updated. */
  productLoading = false;
  errorMessage = '';

  protected readonly currencyCode = this.store.selectSignal(({ order }) => order.currencyCode);
  protected readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);

  /** Where the guest goes on after the product was added. */
  protected abstract afterAdd(item: OrderItem): Promise<unknown> | void;
  protected abstract afterUpdate(): Promise<unknown> | void;

  /** Groups whose options the guest can choose from right now. */
  protected get groupsOnScreen(): OptionGroup[] {
    return this.displayOptionGroups;
  }

  /** Starts with the choices of a basket line, where there is one of that id, or anew. */
  protected async compose(product: Product, lineID: string | null): Promise<void> {
    // Read again, it is mostly the same: then the guest's choices stay.
    if (isEqual(product, this.original)) return;
    this.original = product;
    this.store.dispatch(new UpdateTitle(product.name));
    const contents = await firstValueFrom(this.directus.getContentProducts()).catch(() => []);
    this.directusProd = contents.find(({ name }) => toSlug(name) === toSlug(product.name)) ?? null;

    const copy = structuredClone(product);
    this.line = this.displayOrder()?.items.find(({ orderItemID }) => orderItemID === lineID) ?? null;
    recursivelySetSelectedOptions(copy, this.line?.options);
    if (this.line) dropProposals(shownGroups(copy.optionGroups));
    this.productquant = this.line?.quantity ?? (copy.minQuantity || 1);
    this.productDetails.setValue({
      // In a group order the name is that of the participant, who keeps the line.
      recipient: (!this.place.isGroupOrder() && this.line?.guestName) || '',
      specInstr: this.line?.instructions ?? '',
    });
    this.displayProduct = copy;
    this.update();
  }

  optionClicked(event: OptionClickEvent): void {
    if (!this.displayProduct) return;
    this.errorMessage = '';
    this.click(event, this.displayProduct);
    this.update();
  }

  removeChipClicked(option: Option): void {
    if (!this.displayProduct) return;
    removeOption(option, this.displayProduct);
    this.update();
  }

  protected addOrUpdate(): Promise<void> {
    return this.line ? this.updateItem() : this.checkIfAlcohol();
  }

  /** Asks for the guest's age first, where the law wants that. */
  async checkIfAlcohol(): Promise<void> {
    if (this.displayProduct && (await this.ageCheck.passes(this.displayProduct))) await this.addToCart();
  }

  async addToCart(): Promise<void> {
    const recipient = this.productDetails.value.recipient || this.place.userName || '';
    const item = this.toLine(null, recipient);
    if (!(await this.isSaved(new AddToOrder(item)))) return;
    this.adder.addToCartSuccess(this.displayProduct!);
    await this.goOn(() => this.afterAdd(item));
  }

  async updateItem(): Promise<void> {
    const { line } = this;
    if (!line) return;
    const participant = this.place.isGroupOrder() ? line.guestName : '';
    const item = this.toLine(line.orderItemID, this.productDetails.value.recipient || participant);
    if (!(await this.isSaved(new UpdateOrderItem(item, this.productquant)))) return;
    this.toast.success('Item updated');
    await this.goOn(() => this.afterUpdate());
  }

  /** The guest's click, or one that is proposed. */
  protected click(event: OptionClickEvent, product: Product): void {
    clickOption(event, product);
  }

  /** Draws the consequences of a change. */
  protected update(): void {
    const product = this.displayProduct;
    if (!product) return;
    const groups = shownGroups(product.optionGroups);
    this.displayOptionGroups =
      this.mode.mode === 'tableside' ? inBrandOrder(groups, this.directusProd) : groups;
    const proposals = takeProposals(this.groupsOnScreen);
    proposals.forEach((proposal) => this.click(proposal, product));
    // What lies below them comes on screen, and may have proposals of its own.
    if (proposals.some(({ option }) => option.isSelected)) return this.update();

    this.selectedOptions = getSelectedOptions(this.displayOptionGroups);
    this.displayAdjustedPrice = shownPrice(product, this.displayOptionGroups);
    this.canAddToOrder = isComplete(this.displayOptionGroups);
  }

  private toLine(orderItemID: string | null, guestName: string | null): OrderItem {
    const { specInstr } = this.productDetails.getRawValue();
    const options = getSelectedOptions(this.displayOptionGroups);
    return toOrderItem(this.displayProduct!, options, this.productquant, orderItemID, guestName, specInstr);
  }

  private async isSaved(action: object): Promise<boolean> {
    if (this.productLoading) return false;
    this.productLoading = true;
    this.errorMessage = '';
    try {
      // A sign-out ends it with the member's basket.
      const end = this.store.dispatch(action).pipe(takeUntil(this.member.left$));
      const isSaved = !!(await firstValueFrom(end, { defaultValue: null }));
      this.productLoading = isSaved;
      return isSaved;
    } catch (failure) {
      this.errorMessage = this.errors.productError(failure as Failure);
      this.toast.danger(this.errorMessage);
      this.productLoading = false;
      return false;
    }
  }

  /** Who has left the product meanwhile stays where they are. */
  private async goOn(proceed: () => Promise<unknown> | void): Promise<void> {
    try {
      if (!this.destroyRef.destroyed) await proceed();
    } finally {
      this.productLoading = false;
    }
  }
}

function isEqual(one: Product, other: Product | null): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
