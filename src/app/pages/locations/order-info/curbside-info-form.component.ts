/*
 * Asks the restaurant's own questions about the car and starts a curbside order with the answers.
 * Once the order, the brand and the settings are there, the constructor checks that the restaurant
 * offers curbside, and ask builds one control for each distinct slug. Until then, or if it
 * doesn't, the template sends the guest to the list of restaurants. Submitting starts the order,
 * saves the answers and moves on, in this order.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormRecord, ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { drawWith } from '@app/core/forms/draw-with';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { failureText } from '@app/core/messages/failure-text';
import { toSlug } from '@app/core/utility/slug';
import { CustomField } from '@app/records/custom-field';
import { isFriend } from '@app/records/group-order';
import { HandoffType } from '@app/records/handoff-type';
import { handoffsOf } from '@app/records/handoffs';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { SetCustomField } from '@app/actions/order.actions';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { AnswerFieldComponent } from '@app/pages/order-start/questions/answer-field.component';
import {
  Answers,
  addAnswer,
  answerTo,
  emptyAnswer,
  givenAnswer,
  needsText,
} from '@app/pages/order-start/questions/answers';
import { concatMap, from, lastValueFrom, zip } from 'rxjs';
import { OrderInfoButtonsComponent } from './order-info-buttons.component';

/** Asks for the car to which the restaurant brings the order. */
@Component({
  selector: 'app-curbside-info-form',
  imports: [AnswerFieldComponent, OrderInfoButtonsComponent, ReactiveFormsModule, RouterLink],
  template: `
    <h1>Curbside Vehicle Information</h1>
    @if (location(); as location) {
      <form [formGroup]="form" (ngSubmit)="submit(location)">
        @for (field of fields(); track $index) {
          <app-answer-field [question]="field" [control]="answerTo(field, form)" />
        }
        @if (displayError()) {
          <p role="alert">{{ displayError() }}</p>
        }
        <app-order-info-buttons [isLoading]="isLoading()" [disabled]="form.invalid" />
      </form>
    } @else {
      <div class="start">
        <p>Choose a restaurant that offers curbside first. It will bring your order out to your car.</p>
        <a class="ov-primary-btn" [routerLink]="locations">Find a Restaurant</a>
      </div>
    }
  `,
  styleUrl: './order-info-form.scss',
})
export class CurbsideInfoFormComponent {
  private readonly store = inject(AppStore);
  private readonly orderTypes = inject(OrderTypeService);
  protected readonly locations = pageSlug('locations');
  private readonly destroyRef = inject(DestroyRef);

  /** The order's restaurant, if it offers curbside pickup. */
  protected readonly location = signal<Location | null>(null);
  /**
   * Stays empty for a restaurant without questions, and the form then consists of its buttons.
   */
  protected readonly fields = signal<CustomField[]>([]);
  /** The controls are named by the slugs of their labels. */
  protected readonly form: Answers = new FormRecord({});
  /**
   * Templates only reach members of the class, so the imported function is repeated here.
   */
  protected readonly answerTo = answerTo;
  protected readonly isLoading = signal(false);
  protected readonly displayError = signal<string | null>(null);

  constructor() {
    drawWith(this.form);
    // The settings aren't read below, but zip holds the questions back until they have arrived
    // too.
    zip(
      this.store.whenSet(({ order }) => order.order),
      this.store.whenSet(({ app }) => app.vendorSetup),
      this.store.whenSet(({ app }) => app.mainSettings),
    )
      .pipe(takeUntilDestroyed())
      .subscribe(([{ location }, brand]) => {
        if (handoffsOf(location, brand).includes(HandoffType.curbside)) this.ask(location);
      });
  }

  protected async submit(location: Location): Promise<void> {
    // The finally block resets this on the early returns as well, not only after a success or a
    // failure.
    this.isLoading.set(true);
    this.displayError.set(null);
    try {
      await this.orderTypes.startOrder(location, true, HandoffType.curbside, true);
      // The guest may have gone on to another page or restaurant in the meantime.
      if (this.destroyRef.destroyed) return;
      if (this.orderTypes.displayOrder?.location.locationID !== location.locationID) return;
      // In a friend's group order only the host's car counts.
      const { order, groupOrder } = this.store.snapshot.order;
      // The answers are saved after startOrder, so that they go to the order it has set up, and
      // before the guest is led on, so that a failure to save keeps the guest here with a message.
      if (!isFriend(groupOrder)) await this.saveAnswers();
      await this.orderTypes.routeToLink(location, order!.handoffType);
    } catch (failure) {
      this.displayError.set(failureText(failure));
    } finally {
      this.isLoading.set(false);
    }
  }

  /**
   * Runs without a pause, so by the time the template draws a question, its control exists.
   */
  private ask(location: Location): void {
    this.location.set(location);
    this.fields.set(location.curbsideCustomFields ?? []);
    // If two questions have the same slug, the first one counts.
    for (const field of [...this.fields()].reverse()) {
      // The loop runs backwards so that the first question is added last. With the labels Color,
      // Plate, Color, the first Color comes last and its needsText decides. The list is copied
      // because reverse works in place and would turn the shown order around.
      addAnswer(this.form, toSlug(field.label), '', needsText(field));
    }
  }

  /**
   * Sends one action per answer, each after the one before has completed, so a failure stops the
   * rest and rejects the promise.
   */
  private saveAnswers(): Promise<unknown> {
    const answers = this.fields()
      .map((field) => {
        // A question left blank falls back to emptyAnswer, and if that is empty too, the filter
        // below drops it.
        const answer = givenAnswer(answerTo(field, this.form)) || emptyAnswer(field);
        return new SetCustomField(field.id, answer);
      })
      .filter(({ value }) => value);
    // With no answers to send, lastValueFrom would reject with an EmptyError if it had no default,
    // and the guest would see a failure though nothing went wrong.
    return lastValueFrom(from(answers).pipe(concatMap((answer) => this.store.dispatch(answer))), {
      defaultValue: null,
    });
  }
}
