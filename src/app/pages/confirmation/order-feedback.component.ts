/*
 * Collects a rating and an optional comment and sends them with the order to Directus. Choosing a
 * rating comes first, since reporting does nothing without one. Two flags guide the sending: one
 * signal drives the display, and a plain field blocks a second request. A failure resets both so
 * that the guest can try again, while a success keeps the block for the life of the component.
 */
import { Component, inject, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { DirectusService } from '@app/core/cms/directus.service';
import { ToastService } from '@app/core/messages/toast.service';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { keepFocus } from '@app/core/ui/keep-focus';
import { Order } from '@app/records/order';

/** Asks the guest to rate the order. It can be answered once. */
@Component({
  selector: 'app-order-feedback',
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  templateUrl: './order-feedback.component.html',
  styleUrl: './order-feedback.component.scss',
})
export class OrderFeedbackComponent {
  readonly order = input.required<Order | null>();
  readonly hasComment = input(true);

  private readonly directus = inject(DirectusService);
  private readonly toast = inject(ToastService);

  protected readonly experiences = ['Poor', 'Decent', 'Good', 'Great', 'Excellent'];
  /** The index in the list above. */
  protected readonly experienceSelected = signal<number | null>(null);
  protected readonly feedbackMessage = new FormControl('', { nonNullable: true });
  protected readonly submitted = signal(false);
  private sentRating = false;
  protected readonly feedbackComplete = signal(false);

  constructor() {
    keepFocus();
  }

  protected selectedRating(index: number): void {
    this.experienceSelected.set(index);
    // Choosing another rating takes back the submitted state, but not the block on a second
    // request.
    this.submitted.set(false);
  }

  protected reportRating(): void {
    const order = this.order();
    const experience = this.experienceSelected();
    // Compares with null because index 0, the lowest rating, is a valid choice.
    if (!order || experience === null) return;
    this.submitted.set(true);
    if (this.sentRating) return;
    // Set before the request starts, so a second click while it is under way sends nothing.
    this.sentRating = true;
    // The index counts from 0 and the stars from 1, so 'Excellent' at index 4 is sent as 5.
    this.directus
      .sendFeedback({
        feedback: this.feedbackMessage.value,
        star_rating: experience + 1,
        restaurant_id: order.location.locationID,
        order_info: order,
      })
      .subscribe({
        next: () => {
          this.feedbackComplete.set(true);
          this.experienceSelected.set(null);
          console.log('Feedback sent!');
        },
        error: () => {
          console.log('Could not send feedback');
          // Lifts the block; otherwise the next attempt would stop at the check above.
          this.sentRating = false;
          this.submitted.set(false);
          // The guest may be on another page by now.
          this.toast.danger("We couldn't send your feedback. Please try again.");
        },
      });
  }
}
