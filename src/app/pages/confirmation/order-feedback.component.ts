import { Component, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { DirectusService } from '@app/core/cms/directus.service';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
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

  protected readonly experiences = ['Poor', 'Decent', 'Good', 'Great', 'Excellent'];
  /** The index in the list above. */
  protected experienceSelected: number | null = null;
  protected readonly feedbackMessage = new FormControl('', { nonNullable: true });
  protected submitted = false;
  private sentRating = false;
  protected feedbackComplete = false;

  protected selectedRating(index: number): void {
    this.experienceSelected = index;
    this.submitted = false;
  }

  protected reportRating(): void {
    const order = this.order();
    if (!order || this.experienceSelected === null) return;
    this.submitted = true;
    if (this.sentRating) return;
    this.sentRating = true;
    this.directus
      .sendFeedback({
        feedback: this.feedbackMessage.value,
        star_rating: this.experienceSelected + 1,
        restaurant_id: order.location.locationID,
        order_info: order,
      })
      .subscribe({
        next: () => {
          this.feedbackComplete = true;
          this.experienceSelected = null;
          console.log('Feedback sent!');
        },
        error: () => console.log('Could not send feedback'),
      });
  }
}
