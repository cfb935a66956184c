/*
 * Shows a card on which guests report their arrival and read the reply. The order is an input and
 * isn't changed here: the button dispatches `NotifyOfArrival`, and the thanks appear once the
 * input brings an order whose `arrivalstatus` is 'Arrived'. A refusal with a text replaces the
 * form, while other failures leave it for another try. Without an arrival status, or for a handoff
 * that has no texts, nothing is rendered.
 */
import { Component, inject, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { InputDirective } from '@app/core/ui/field.component';
import { keepFocus } from '@app/core/ui/keep-focus';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { NotifyOfArrival } from '@app/actions/order.actions';
import { finalize } from 'rxjs';

/**
 * `prompt` stands above the form until the order counts as arrived, then `thanks` takes its place.
 */
interface ArrivalTexts {
  prompt: string;
  thanks: string;
}

/**
 * Shared by the handoffs where guests get the meal themselves; curbside has its own text because
 * the meal is brought out.
 */
const readyShortly = "Thanks for letting us know you've arrived! Your meal should be ready shortly.";

/** The handoffs with which guests can tell the restaurant that they have arrived. */
const arrivalTexts: Partial<Record<HandoffType, ArrivalTexts>> = {
  [HandoffType.pickup]: {
    prompt: "When you arrive, please let us know you're here with any additional details!",
    thanks: readyShortly,
  },
  [HandoffType.driveThru]: {
    prompt: 'When you arrive, please pull into the drive thru!',
    thanks: readyShortly,
  },
  [HandoffType.curbside]: {
    prompt:
      "When you arrive, please let us know you're here with any additional details so the store knows to bring your food to you.",
    thanks: "Thanks for letting us know you've arrived! We will bring out your meal shortly.",
  },
};

/** Lets guests who wait outside tell the restaurant that they are there. */
@Component({
  selector: 'app-arrival',
  imports: [BusyButtonComponent, InputDirective, ReactiveFormsModule],
  template: `
    @if (order().arrivalstatus && texts[order().handoffType]; as texts) {
      <section class="ov-card">
        <h2>Arrival Status</h2>
        <div role="status">
          @if (errorMessage()) {
            <p>{{ errorMessage() }}</p>
          } @else if (order().arrivalstatus === 'Arrived') {
            <p>{{ texts.thanks }}</p>
          } @else {
            <p>{{ texts.prompt }}</p>
          }
        </div>
        @if (!errorMessage() && order().arrivalstatus !== 'Arrived') {
          <form (submit)="$event.preventDefault()">
            <input
              appInput
              placeholder="Additional Details (optional)"
              aria-label="Additional Details (optional)"
              autocomplete="off"
              [formControl]="extraMessage"
            />
            <button class="ov-primary-btn" [appBusy]="arriveIsLoading()" (click)="customerArrivalClicked()">
              I'm Here
            </button>
          </form>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    section,
    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--ov-space-2);
    }

    section {
      padding: var(--ov-space-3) var(--ov-space-2);
      text-align: center;
    }
  `,
})
export class ArrivalComponent {
  /**
   * A required input has no value yet in the constructor, and reading it there would throw.
   */
  readonly order = input.required<Order>();

  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);

  protected readonly texts = arrivalTexts;
  /**
   * Without `nonNullable` the value could be null. As it is, a guest who adds no details sends an
   * empty string.
   */
  protected readonly extraMessage = new FormControl('', { nonNullable: true });
  protected readonly arriveIsLoading = signal(false);
  /** The restaurant's refusal. The question isn't shown again, since the answer would be the same. */
  protected readonly errorMessage = signal('');

  constructor() {
    // A successful report removes the form together with the button that has the focus, so the
    // focus needs another place in the card.
    keepFocus();
  }

  protected customerArrivalClicked(): void {
    this.arriveIsLoading.set(true);
    // `finalize` runs after success and after failure, so the button can't stay busy.
    this.store
      .dispatch(new NotifyOfArrival(this.order().orderID, this.extraMessage.value))
      .pipe(finalize(() => this.arriveIsLoading.set(false)))
      .subscribe({
        error: (failure) => {
          // The empty fallback tells the two kinds of failure apart. A refusal such as 'Please
          // come to the counter.' is set as the message and hides the form. If the failure has no
          // text for guests, the message stays empty, the form remains and a toast gives the
          // general text.
          this.errorMessage.set(failureText(failure, ''));
          if (!this.errorMessage()) this.toast.danger(failureText(failure));
        },
      });
  }
}
