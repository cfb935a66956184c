import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ErrorService } from '@app/core/messages/error.service';
import { OrderService } from '@app/core/providers/order.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { OrderItem } from '@app/records/order-item';
import { ProviderError } from '@app/records/provider-error';
import { refusalOf } from '@app/records/refusal';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { instructionsLength } from '@app/pages/order-start/delivery-entry';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { AppStore } from '@app/actions/app-store';
import { RemoveFromOrder, SetHandoffType, ValidateOrder } from '@app/actions/order.actions';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { GuestChoicesService } from '../guest-choices.service';
import { PendingChoice } from '../pending-choice';
import { TypedAnswersService } from '../typed-answers.service';

/** How the guest gets the order. */
@Injectable()
export class HandoffService {
  private readonly store = inject(AppStore);
  private readonly dialogs = inject(DialogService);
  private readonly navigation = inject(NavigationService);
  private readonly errorService = inject(ErrorService);
  private readonly orderTypeService = inject(OrderTypeService);
  private readonly cartService = inject(CartService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly choices = inject(GuestChoicesService);
  private readonly typed = inject(TypedAnswersService);

  private readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly vendor = inject(OrderService).facts;

  private readonly choice = new PendingChoice<HandoffType>();
  /** Shows the guest's choice at once, before the basket has changed. */
  readonly orderType = computed(() => this.choice.or(this.order()?.handoffType ?? HandoffType.loading));

  /** Instructions for the driver. */
  readonly specialInstruction = new FormControl('', { nonNullable: true });
  readonly supportsDeliveryInstructions = computed(() => !this.vendor().lacksDeliveryInstructions);
  readonly deliveryInstructionLength = computed(() => instructionsLength(this.vendor(), this.order()));

  constructor() {
    const forDriver = this.typed.follow('driver', this.specialInstruction);
    if (forDriver !== undefined) {
      this.specialInstruction.setValue(forDriver);
      this.specialInstruction.markAsDirty();
    }
    this.store
      .select(({ order }) => order.order)
      .pipe(takeUntilDestroyed())
      .subscribe((order) => order?.deliveryAddress && this.showInstructionsFor(order.deliveryAddress));
  }

  /** If the restaurant can't hand over all products in this way, the guest can remove them. */
  changePickupMethod(handoff: HandoffType): Promise<void> {
    return this.choice.make(handoff, async (isLatest) => {
      try {
        await this.choices.follow('handoff', this.store.run(new SetHandoffType(handoff)));
        this.messages.clear();
      } catch (failure) {
        if (!isLatest()) return;
        const refusal = refusalOf(failure);
        if (refusal?.kind === 'unavailable') await this.offerWithout(refusal.products, handoff);
        else this.fail(failure);
      }
    });
  }

  changeToDelivery(): void {
    this.orderTypeService.startDeliveryOrder();
  }

  switchToPickup(): void {
    this.navigation.navigateToPickupLocationsPage();
  }

  /** Some vendors repeat a past delivery without its address. */
  askForMissingAddress(): boolean {
    const { handoffType, deliveryAddress } = this.order()!;
    const isMissing = isSent(handoffType) && !deliveryAddress;
    if (isMissing) this.changeToDelivery();
    return isMissing;
  }

  /** Throws while the guest is being asked for the address, or whether to remove some products. */
  check(): void {
    if (this.askForMissingAddress()) throw new ProviderError('Please enter your delivery address.');
    if (this.orderType() !== this.order()!.handoffType) throw new ProviderError('');
  }

  /**
   * The delivery with new instructions; null if they haven't changed. An empty field removes earlier
   * instructions.
   */
  get changedDelivery(): DeliveryAddress | null {
    const { handoffType, deliveryAddress } = this.order()!;
    const specialInstructions = this.specialInstruction.value;
    if (!deliveryAddress || !isSent(handoffType)) return null;
    const isChanged = specialInstructions !== (deliveryAddress.specialInstructions ?? '');
    return isChanged ? { ...deliveryAddress, specialInstructions } : null;
  }

  /** What is typed here goes for one street, until that gets other instructions. */
  private showInstructionsFor({ address1, specialInstructions }: DeliveryAddress): void {
    const instructions = specialInstructions ?? '';
    const known = `${address1}: ${instructions}`;
    if (this.typed.read('driver knows') !== known) {
      this.specialInstruction.markAsPristine();
      this.typed.keep('driver', undefined);
      this.typed.keep('driver knows', known);
    }
    if (this.specialInstruction.pristine) this.specialInstruction.setValue(instructions);
  }

  private fail(failure: unknown): void {
    this.messages.fail(this.errorService.checkoutError(failure));
  }

  private async offerWithout(refused: string[], handoff: HandoffType): Promise<void> {
    const dishes = this.order()!.items.map(({ name }) => name);
    const found = dishesNamedBy(refused, dishes);
    const names = found.length ? found : refused;
    let lines: OrderItem[] = [];
    const dialog = await this.dialogs.open(
      import('./remove-invalid-products.component').then((file) => file.RemoveInvalidProductsComponent),
      {
        inputs: { invalidProducts: names, handoffMode: HandoffType[handoff] },
        on: { continueEmit: () => (lines = this.order()!.items.filter(({ name }) => names.includes(name))) },
      },
    );
    await dialog.result;
    if (lines.length) {
      const change = this.choices.follow('handoff', this.continueWithout(lines, handoff));
      await change.catch((failure) => this.fail(failure));
    }
  }

  private async continueWithout(lines: OrderItem[], handoff: HandoffType): Promise<void> {
    const ids = lines.map(({ orderItemID }) => String(orderItemID));
    const end = this.cartService.markChanging(ids);
    try {
      for (const line of lines) await this.store.run(new RemoveFromOrder(line));
      // If the basket is empty, the guest goes to the menu to find something that is available in this way.
      const isEmpty = !this.order()?.items.length;
      const validation = isEmpty ? Promise.resolve() : this.store.run(new ValidateOrder());
      // What remains may be too little for a coupon. The guest hears of it, and still gets the handoff.
      await Promise.allSettled([validation]);
      await this.store.run(new SetHandoffType(handoff));
      await validation;
    } finally {
      end();
    }
  }
}

/**
 * Vendors join the names of dishes with commas, which can also be part of a name. So as many parts as possible are
 * taken together to find a dish of the basket.
 */
function dishesNamedBy(parts: string[], dishes: string[]): string[] {
  for (let count = parts.length; count > 0; count--) {
    const name = parts.slice(0, count).join(', ');
    if (dishes.includes(name)) return [name, ...dishesNamedBy(parts.slice(count), dishes)];
  }
  return parts.length ? dishesNamedBy(parts.slice(1), dishes) : [];
}
