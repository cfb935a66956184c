import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord } from '@angular/forms';
import { ModeService } from '@app/core/mode/mode.service';
import { remembered } from '@app/core/storage/remembered';
import { toSlug } from '@app/core/utility/slug';
import { CustomField, findOnlyTableQuestion, findTableQuestion } from '@app/records/custom-field';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import {
  Answers,
  addAnswer,
  answerTo,
  emptyAnswer,
  givenAnswer,
  needsText,
} from '@app/pages/order-start/questions/answers';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { AppStore } from '@app/actions/app-store';
import { SetCustomField } from '@app/actions/order.actions';
import { BasketClosed } from '@app/store/order/basket-errors';
import { existing } from '@app/store/order/current-basket';
import { merge } from 'rxjs';
import { HandoffService } from '../handoff/handoff.service';
import { TypedAnswersService } from '../typed-answers.service';

/** What the restaurant wants to know: about the car, the table, and anything else. */
@Injectable()
export class QuestionsService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly handoff = inject(HandoffService);
  private readonly tableGuest = inject(TableGuestService);

  private readonly order = this.store.selectSignal(({ order }) => order.order);

  /** The controls are named by the slugs of the questions. */
  readonly curbsideForm: Answers = new FormRecord({});
  readonly dineInForm: Answers = new FormRecord({});
  /**
   * The controls are named by the questions themselves, which can contain dots. Use `controls[name]`, since
   * `get()` would split the name.
   */
  readonly customFieldsForm: Answers = new FormRecord({});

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

  constructor() {
    const typed = inject(TypedAnswersService);
    const answers = typed.follow('answers', this.customFieldsForm) ?? {};
    const car = typed.follow('car', this.curbsideForm) ?? {};
    const table = typed.follow('table', this.dineInForm) ?? {};
    merge(this.dineInForm.valueChanges, this.customFieldsForm.valueChanges)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.keepTypedTable());
    this.store
      .select(({ order }) => order.order)
      .pipe(takeUntilDestroyed())
      .subscribe((order) => {
        if (!order) return;
        const { customFields, curbsideCustomFields, dineInCustomFields } = order.location;
        customFields?.forEach((field) => {
          const { label } = field;
          addAnswer(this.customFieldsForm, label, answers[label] ?? this.knownAnswer(field), false);
        });
        curbsideCustomFields?.forEach((field) => {
          const name = toSlug(field.label);
          addAnswer(this.curbsideForm, name, car[name] ?? this.knownAnswer(field), needsText(field));
        });
        dineInCustomFields?.forEach((field) => {
          const name = toSlug(field.label);
          const first = table[name] ?? (this.knownAnswer(field) || this.tableFor(field));
          addAnswer(this.dineInForm, name, first, needsText(field));
        });
        this.asking.set(order);
        this.fillTable();
      });
  }

  /** The control with the guest's answer. */
  answerTo(question: CustomField): FormControl<string> {
    if (this.curbsideFields().includes(question)) return answerTo(question, this.curbsideForm);
    if (this.dineInFields().includes(question)) return answerTo(question, this.dineInForm);
    return this.customFieldsForm.controls[question.label];
  }

  /** Throws if an answer is missing. */
  check(): void {
    if (this.handoff.orderType() === HandoffType.curbside) {
      this.demand(this.curbsideFields(), 'Please fill out your car information');
    }
    // Kiosks have asked all of this on earlier screens.
    if (this.isDineIn && this.mode.mode !== 'kiosk') {
      this.fillTable();
      this.demand(this.dineInFields(), 'Please fill out your table information');
    }
  }

  /**
   * Sends the answers to the restaurant before the order. If one can't be sent, the order must not go out,
   * because it may be about an allergy. Empty answers never stop the order.
   */
  async sendAnswers(): Promise<void> {
    this.fillTable();
    const others = this.customFields();
    const questions = [
      ...others,
      ...(this.isCurbside ? this.curbsideFields() : []),
      ...(this.isDineIn ? this.dineInFields() : []),
    ];
    for (const [question, control] of questions.map((each) => [each, this.answerTo(each)] as const)) {
      const given = givenAnswer(control);
      // Kiosks don't show these boxes, so nobody has left them empty.
      const isHidden = this.mode.mode === 'kiosk' && others.includes(question);
      const answer = given || (isHidden ? '' : emptyAnswer(question));
      // If the guest has emptied a field, the answer of an earlier attempt is removed.
      if (!answer && !control.dirty) continue;
      const action = new SetCustomField(question.id, answer);
      const isTold = (await this.send(action)) || (await this.send(action));
      if (given && !isTold) {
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
      .map((question) => this.answerTo(question))
      .filter((control) => !givenAnswer(control));
    for (const control of unanswered) {
      control.setErrors({ required: true });
      control.markAsTouched();
    }
    return unanswered.length > 0;
  }

  /**
   * The question for the table's number. Some restaurants ask it with every order, not only of guests who dine
   * in. Guests at a kiosk don't see it, so there the number they have typed has to find it.
   */
  get tableQuestion(): CustomField | undefined {
    const asked = [...(this.isDineIn ? this.dineInFields() : []), ...this.customFields()];
    const isUnseen = this.isDineIn && this.mode.mode === 'kiosk';
    return findTableQuestion(asked) ?? (isUnseen ? findOnlyTableQuestion(asked) : undefined);
  }

  /**
   * The questions that the restaurant needs answered and a kiosk doesn't ask. About the table or the car, an empty
   * box counts as "No".
   */
  findUnasked(): CustomField[] {
    this.fillTable();
    const ofHandoff = [
      ...(this.isDineIn ? this.dineInFields() : []),
      ...(this.isCurbside ? this.curbsideFields() : []),
    ].filter(({ type }) => type !== 'checkbox');
    return [...this.customFields(), ...ofHandoff].filter(
      (question) => question.required && !givenAnswer(this.answerTo(question)),
    );
  }

  /** The car, as part of the payment's data. */
  get curbsideInfo(): { curbsideInfo?: Record<string, string> } {
    if (!this.isCurbside) return {};
    const answers = this.curbsideFields().map((field) => [
      toSlug(field.label),
      givenAnswer(this.answerTo(field)),
    ]);
    return { curbsideInfo: Object.fromEntries(answers) };
  }

  private get isCurbside(): boolean {
    return this.order()?.handoffType === HandoffType.curbside;
  }

  private get isDineIn(): boolean {
    return this.order()?.handoffType === HandoffType.dineIn;
  }

  /** Only the questions of the order's restaurant count. The forms also keep the answers for others. */
  private demand(questions: CustomField[], text: string): void {
    const controls = questions.map((question) => this.answerTo(question));
    controls.forEach((control) => control.markAsTouched());
    if (controls.some(({ invalid }) => invalid)) throw new ProviderError(text);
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
    return question && this.answerTo(question);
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
      existing(this.order());
      await this.store.run(action);
      return true;
    } catch (failure) {
      // Another try would wait for a new basket.
      if (failure instanceof BasketClosed || !this.order()) throw failure;
      return false;
    }
  }
}
