import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, Validators } from '@angular/forms';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { ErrorService } from '@app/core/messages/error.service';
import { toSlug } from '@app/core/utility/slug';
import { remembered } from '@app/core/storage/remembered';
import { OrderService } from '@app/core/providers/order.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { CustomField, findTableQuestion } from '@app/records/custom-field';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { ProviderError } from '@app/records/provider-error';
import { refusalOf } from '@app/records/refusal';
import { CartService } from '@app/pages/ordering/basket/cart.service';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { AppStore } from '@app/actions/app-store';
import { RemoveFromOrder, SetCustomField, SetHandoffType, ValidateOrder } from '@app/actions/order.actions';
import { BasketClosed } from '@app/store/order/basket-errors';
import { merge } from 'rxjs';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { GuestChoicesService } from '../guest-choices.service';
import { PendingChoice } from '../pending-choice';
import { TypedAnswersService } from '../typed-answers.service';

/** How the guest gets the order, and the details that the restaurant needs for it. */
@Injectable()
export class HandoffService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly dialogs = inject(DialogService);
  private readonly navigation = inject(NavigationService);
  private readonly errorService = inject(ErrorService);
  private readonly orderTypeService = inject(OrderTypeService);
  private readonly cartService = inject(CartService);
  private readonly tableGuest = inject(TableGuestService);
  private readonly messages = inject(CheckoutMessagesService);
  private readonly choices = inject(GuestChoicesService);

  private readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly vendor = inject(OrderService).facts;

  private readonly choice = new PendingChoice<HandoffType>();
  /** Shows the guest's choice at once, before the basket has changed. */
  readonly orderType = computed(() => this.choice.or(this.order()?.handoffType ?? HandoffType.loading));

  /** Instructions for the driver. */
  readonly specialInstruction = new FormControl('', { nonNullable: true });
  /** The controls are named by the slugs of the questions. */
  readonly curbsideForm = new FormRecord<FormControl<string>>({});
  readonly dineInForm = new FormRecord<FormControl<string>>({});
  /**
   * The controls are named by the questions themselves, which can contain dots. Use `controls[name]`, since
   * `get()` would split the name.
   */
  readonly customFieldsForm = new FormRecord<FormControl<string>>({});

  /** The basket whose questions have their controls. The page can be drawn before a moved order has them. */
  private readonly asking = signal<Order | null>(null);
  readonly curbsideFields = computed(() => this.asking()?.location.curbsideCustomFields ?? []);
  readonly dineInFields = computed(() => this.asking()?.location.dineInCustomFields ?? []);
  /** The restaurant's other questions. Guests who scanned a table's code needn't type its number. */
  readonly customFields = computed(() => {
    const { location, handoffType } = this.asking() ?? {};
    const isForTables = ({ label, applicableHandoffs }: CustomField) =>
      /table/i.test(label) && applicableHandoffs.every((handoff) => handoff === HandoffType.dineIn);
    return (location?.customFields ?? []).filter(
      (field) =>
        field.applicableHandoffs.includes(handoffType!) &&
        !(isForTables(field) && remembered.tableNumber.get()),
    );
  });

  readonly supportsDeliveryInstructions = computed(() => !this.vendor().lacksDeliveryInstructions);
  readonly deliveryInstructionLength = computed(
    () =>
      this.vendor().deliveryInstructionsLength ?? this.order()?.location.specialInstructionsMaxLength ?? 128,
  );

  constructor() {
    const typed = inject(TypedAnswersService);
    const answers = typed.follow('answers', this.customFieldsForm) ?? {};
    const car = typed.follow('car', this.curbsideForm) ?? {};
    const table = typed.follow('table', this.dineInForm) ?? {};
    const driver = () => `driver to ${this.order()?.deliveryAddress?.address1}`;
    const forDriver = typed.follow(driver, this.specialInstruction);
    if (forDriver !== undefined) {
      this.specialInstruction.setValue(forDriver);
      this.specialInstruction.markAsDirty();
    }
    merge(this.dineInForm.valueChanges, this.customFieldsForm.valueChanges)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.keepTypedTable());
    let street: string | null = null;
    this.store
      .select(({ order }) => order.order)
      .pipe(takeUntilDestroyed())
      .subscribe((order) => {
        if (!order) return;
        const { customFields, curbsideCustomFields, dineInCustomFields } = order.location;
        customFields?.forEach((field) => {
          const { label } = field;
          register(this.customFieldsForm, label, answers[label] ?? this.knownAnswer(field), false);
        });
        curbsideCustomFields?.forEach((field) => {
          const name = toSlug(field.label);
          register(this.curbsideForm, name, car[name] ?? this.knownAnswer(field), needsText(field));
        });
        dineInCustomFields?.forEach((field) => {
          const name = toSlug(field.label);
          const first = table[name] ?? (this.knownAnswer(field) || this.tableFor(field));
          register(this.dineInForm, name, first, needsText(field));
        });
        this.asking.set(order);
        this.fillTable();
        // Each address has its own instructions, but those that the guest has typed for it take precedence.
        const { address1, specialInstructions } = order.deliveryAddress ?? {};
        if (address1 && street && address1 !== street) {
          this.specialInstruction.markAsPristine();
          typed.keep(driver(), undefined);
        }
        street = address1 ?? street;
        const instructions = specialInstructions ?? '';
        if (this.specialInstruction.pristine) this.specialInstruction.setValue(instructions);
      });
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

  /** Throws if an answer is missing. */
  check(): void {
    if (this.orderType() === HandoffType.curbside) {
      demand(this.curbsideForm, this.curbsideFields(), 'Please fill out your car information');
    }
    // Kiosks have asked all of this on earlier screens.
    if (this.isDineIn && this.mode.mode !== 'kiosk') {
      this.fillTable();
      demand(this.dineInForm, this.dineInFields(), 'Please fill out your table information');
    }
    // The guest is being asked whether to remove some products.
    if (this.orderType() !== this.order()!.handoffType) throw new ProviderError('');
  }

  /**
   * Sends the answers to the restaurant before the order. If one can't be sent, the order must not go out,
   * because it may be about an allergy. Empty answers never stop the order.
   */
  async sendAnswers(): Promise<void> {
    this.fillTable();
    const isCurbside = this.order()!.handoffType === HandoffType.curbside;
    const answers = [
      ...this.customFields().map((question) => ({
        question,
        control: this.customFieldsForm.controls[question.label],
        // Kiosks don't show these boxes, so nobody has left them empty.
        otherwise: this.mode.mode === 'kiosk' ? '' : emptyAnswer(question),
      })),
      ...(isCurbside ? this.curbsideFields().map((field) => answerTo(field, this.curbsideForm)) : []),
      ...(this.isDineIn ? this.dineInFields().map((field) => answerTo(field, this.dineInForm)) : []),
    ];
    for (const { question, control, otherwise } of answers) {
      // If the guest has emptied a field, the answer of an earlier attempt is removed.
      if (!control.value && !otherwise && !control.dirty) continue;
      const action = new SetCustomField(question.id, control.value || otherwise);
      const isTold = (await this.send(action)) || (await this.send(action));
      if (control.value && !isTold) {
        throw new ProviderError(
          `We could not pass on your answer to "${question.label}", so your order has not been sent. Please check it and try again.`,
        );
      }
    }
  }

  /**
   * Marks the questions that the restaurant requires and the guest hasn't answered. Answers whether there are
   * any.
   */
  markUnanswered(): boolean {
    const unanswered = this.customFields()
      .filter(needsText)
      .map(({ label }) => this.customFieldsForm.controls[label])
      .filter(({ value }) => !value);
    for (const control of unanswered) {
      control.setErrors({ required: true });
      control.markAsTouched();
    }
    return unanswered.length > 0;
  }

  /**
   * The question for the table's number. Some restaurants ask it with every order, not only of guests who dine
   * in.
   */
  get tableQuestion(): CustomField | undefined {
    return findTableQuestion([...(this.isDineIn ? this.dineInFields() : []), ...this.customFields()]);
  }

  /**
   * The questions that the restaurant needs answered and a kiosk doesn't ask. When dining in, an empty box counts
   * as "No".
   */
  findUnasked(): CustomField[] {
    this.fillTable();
    const atTable = this.isDineIn ? this.dineInFields().filter(({ type }) => type !== 'checkbox') : [];
    return [
      ...this.customFields().filter(({ label }) => !this.customFieldsForm.controls[label].value),
      ...atTable.filter((field) => !answerControl(this.dineInForm, field).value),
    ].filter(({ required }) => required);
  }

  /** The car, as part of the payment's data. */
  get curbsideInfo(): { curbsideInfo?: Record<string, string> } {
    const isCurbside = this.order()!.handoffType === HandoffType.curbside;
    if (!isCurbside) return {};
    const answers = this.curbsideFields().map((field) => [
      toSlug(field.label),
      answerControl(this.curbsideForm, field).value,
    ]);
    return { curbsideInfo: Object.fromEntries(answers) };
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

  private get isDineIn(): boolean {
    return this.order()?.handoffType === HandoffType.dineIn;
  }

  /** Keeps the table's number that the guest has typed, so that "Need Help?" uses it, too. */
  private keepTypedTable(): void {
    const control = this.mode.mode === 'tableside' && this.tableControl;
    if (control && control.dirty) this.tableGuest.rememberTable(control.value);
  }

  /** The table may have been chosen after the form was made. */
  private fillTable(): void {
    if (this.tableNumber) this.tableControl?.setValue(this.tableNumber);
  }

  private get tableControl(): FormControl<string> | undefined {
    const question = this.tableQuestion;
    if (!question) return undefined;
    return this.dineInFields().includes(question)
      ? answerControl(this.dineInForm, question)
      : this.customFieldsForm.controls[question.label];
  }

  private get tableNumber(): string {
    const { tableNumber, kioskTable } = remembered;
    return { tableside: tableNumber, kiosk: kioskTable }[this.mode.mode as string]?.get() ?? '';
  }

  /**
   * The text with which a question about the table begins. Guests at a table can change it, but kiosks don't show
   * it.
   */
  private tableFor({ label, type }: CustomField): string {
    const isShown = this.mode.mode === 'tableside';
    return isShown && type === 'input' && /table/i.test(label) ? this.tableNumber : '';
  }

  /** The basket has the car that the guest has described before, or the answers of an earlier attempt. */
  private knownAnswer({ id, type }: CustomField): string {
    const answer = this.order()?.customFields?.find((field) => field.id === id)?.value ?? '';
    return type === 'checkbox' && answer !== 'Yes' ? '' : answer;
  }

  private async send(action: SetCustomField): Promise<boolean> {
    try {
      await this.store.run(action);
      return true;
    } catch (failure) {
      if (failure instanceof BasketClosed) throw failure;
      return false;
    }
  }

  private fail(failure: unknown): void {
    this.messages.fail(this.errorService.checkoutError(failure));
  }

  private async offerWithout(names: string[], handoff: HandoffType): Promise<void> {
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

/** If the order has moved to a restaurant that asks the same, the guest's answer stays. */
function register(
  form: FormRecord<FormControl<string>>,
  name: string,
  answer: string,
  isRequired: boolean,
): void {
  if (!form.contains(name)) {
    // A reset has to empty the field.
    const control = new FormControl('', { nonNullable: true });
    control.setValue(answer);
    form.addControl(name, control);
  }
  const control = form.controls[name];
  if (control.hasValidator(Validators.required) === isRequired) return;
  control.setValidators(isRequired ? Validators.required : null);
  control.updateValueAndValidity();
}

/** An unticked box is an answer, too. */
function needsText({ required, type }: CustomField): boolean {
  return required && type !== 'checkbox';
}

/** Only the questions of the order's restaurant count. The form also keeps the answers for others. */
function demand(form: FormRecord<FormControl<string>>, questions: CustomField[], text: string): void {
  const controls = questions.map((question) => answerControl(form, question));
  controls.forEach((control) => control.markAsTouched());
  if (controls.some(({ invalid }) => invalid)) throw new ProviderError(text);
}

/** The control with the guest's answer to a question about the car or the table. */
export function answerControl(form: FormRecord<FormControl<string>>, { label }: CustomField) {
  return form.controls[toSlug(label)];
}

function answerTo(question: CustomField, form: FormRecord<FormControl<string>>) {
  return { question, control: answerControl(form, question), otherwise: emptyAnswer(question) };
}

/** The form holds "Yes" or nothing for a checkbox. */
function emptyAnswer({ type }: CustomField): string {
  return type === 'checkbox' ? 'No' : '';
}
