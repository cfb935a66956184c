import { Directive, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { DirectusService } from '@app/core/cms/directus.service';
import { ModeService } from '@app/core/mode/mode.service';
import { ErrorService } from '@app/core/texts/error.service';
import { toSlug } from '@app/core/texts/slug';
import { ToastService } from '@app/core/texts/toast.service';
import { Failure } from '@app/core/texts/vendor-failure';
import { ContentProduct } from '@app/integrations/records/cms/content-product';
import { Order } from '@app/integrations/records/order';
import { OrderItem } from '@app/integrations/records/order-item';
import { Option, OptionGroup, Product } from '@app/integrations/records/product';
import { MenuService } from '@app/pages/menu/menu.service';
import { UpdateTitle } from '@app/store/catalogue/app.actions';
import { AppStore } from '@app/store/catalogue/app-store';
import { AddToOrder, UpdateOrderItem } from '@app/store/catalogue/order.actions';
import { firstValueFrom } from 'rxjs';
import { AgeCheckService } from './age-check.service';
import { getSelectedOptions } from './option-rules/chosen-options';
import {
  OptionClickEvent,
  clickOption,
  isComplete,
  removeOption,
  shownGroups,
  shownPrice,
} from './option-rules/option-click';
import { toOrderItem } from './option-rules/order-item';
import { dropProposals, takeProposals } from './option-rules/proposals';
import { recursivelySetSelectedOptions } from './option-rules/start-marks';

/**
 * A product that the guest makes theirs, on its page or in a dialog, for a new line of the basket or one that is there
 * already. The choices are marked in a copy of the product, by the rules in `option-rules/`. The cards that show the
 * options only report clicks.
 */
@Directive()
export abstract class ProductBaseComponent {
  protected readonly store = inject(AppStore);
  protected readonly menuService = inject(MenuService);
  protected readonly mode = inject(ModeService);
  protected readonly toast = inject(ToastService);
  private readonly directus = inject(DirectusService);
  private readonly errors = inject(ErrorService);
  private readonly ageCheck = inject(AgeCheckService);

  displayOrder: Order | null = null;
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
  protected async compose(product: Product, order: Order, lineID: string | null): Promise<void> {
    const copy = structuredClone(product);
    this.displayOrder = order;
    this.line = order.items.find(({ orderItemID }) => !!lineID && orderItemID === lineID) ?? null;
    recursivelySetSelectedOptions(copy, this.line?.options);
    if (this.line) dropProposals(shownGroups(copy.optionGroups));
    this.productquant = this.line?.quantity ?? (copy.minQuantity || 1);
    this.productDetails.setValue({
      // In a group order the name is that of the participant, who keeps the line.
      recipient: (!this.menuService.isGroupOrder && this.line?.guestName) || '',
      specInstr: this.line?.instructions ?? '',
    });
    this.displayProduct = copy;
    this.store.dispatch(new UpdateTitle(copy.name));
    this.update();

    const contents = await firstValueFrom(this.directus.getContentProducts()).catch(() => []);
    this.directusProd = contents.find(({ name }) => toSlug(name) === toSlug(product.name)) ?? null;
    this.update();
  }

  optionClicked(event: OptionClickEvent): void {
    if (!this.displayProduct) return;
    this.errorMessage = '';
    clickOption(event, this.displayProduct);
    this.update();
  }

  removeChipClicked(option: Option): void {
    if (!this.displayProduct) return;
    removeOption(option, this.displayProduct);
    this.update();
  }

  incrementClicked(): void {
    this.productquant++;
  }

  decrementClicked(): void {
    if (this.productquant > (this.displayProduct?.minQuantity || 1)) this.productquant--;
  }

  /** Asks for the guest's age first, where the law wants that. */
  async checkIfAlcohol(): Promise<void> {
    if (this.displayProduct && (await this.ageCheck.passes(this.displayProduct))) await this.addToCart();
  }

  async addToCart(): Promise<void> {
    const recipient = this.productDetails.value.recipient || this.menuService.userName || '';
    const item = this.toLine(null, recipient);
    await this.save(new AddToOrder(item), () => {
      this.menuService.addToCartSuccess(this.displayProduct!);
      return this.afterAdd(item);
    });
  }

  async updateItem(): Promise<void> {
    const { line } = this;
    if (!line) return;
    const item = this.toLine(line.orderItemID, this.productDetails.value.recipient || line.guestName);
    await this.save(new UpdateOrderItem(item, this.productquant), () => {
      this.toast.success('Item updated');
      return this.afterUpdate();
    });
  }

  /** Draws the consequences of a change. */
  protected update(): void {
    const product = this.displayProduct;
    if (!product) return;
    this.displayOptionGroups = this.sorted(shownGroups(product.optionGroups));
    const proposals = takeProposals(this.groupsOnScreen);
    proposals.forEach((proposal) => clickOption(proposal, product));
    // What lies below them comes on screen, and may have proposals of its own.
    if (proposals.some(({ option }) => option.isSelected)) return this.update();

    this.selectedOptions = getSelectedOptions(this.displayOptionGroups);
    this.displayAdjustedPrice = shownPrice(product, this.displayOptionGroups);
    this.canAddToOrder = isComplete(this.displayOptionGroups);
  }

  /** A view can have an order of its own. */
  protected sorted(groups: OptionGroup[]): OptionGroup[] {
    return groups;
  }

  private toLine(orderItemID: string | null, guestName: string | null): OrderItem {
    const { specInstr } = this.productDetails.getRawValue();
    const options = getSelectedOptions(this.displayOptionGroups);
    return toOrderItem(this.displayProduct!, options, this.productquant, orderItemID, guestName, specInstr);
  }

  private async save(action: object, proceed: () => Promise<unknown> | void): Promise<void> {
    if (this.productLoading) return;
    this.productLoading = true;
    this.errorMessage = '';
    try {
      await firstValueFrom(this.store.dispatch(action));
      await proceed();
    } catch (failure) {
      this.errorMessage = this.errors.productError(failure as Failure);
      this.toast.danger(this.errorMessage);
    } finally {
      this.productLoading = false;
    }
  }
}
