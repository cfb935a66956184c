/*
 * Shows a checkbox for the order's first donation type, and nothing if there is none. A click
 * sends the offered amount, or 0 to take the donation back. The box's state comes from the pending
 * choice, with the order's donation total as the value to fall back on.
 */
import { Component, computed, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { AddDonation } from '@app/actions/order.actions';
import { GuestChoicesService } from '../guest-choices.service';
import { PendingChoice } from '../pending-choice';

/** Offers to round the price up as a donation. */
@Component({
  selector: 'app-donation-check',
  template: `
    @if (offer(); as offer) {
      <h3>Add a Donation</h3>
      <p>{{ offer.description }}</p>
      <label>
        <input
          #box
          type="checkbox"
          id="donationOptIn"
          class="form-check-input"
          [checked]="isGiven()"
          (change)="addDonationTypeToCart(box.checked)"
        />
        {{ offer.note }}
      </label>
    }
  `,
  styles: `
    h3 {
      margin: 0;
      font-size: 1rem;
    }

    p {
      margin: 0 0 4px;
    }

    label {
      display: flex;
      gap: 8px;
    }
  `,
})
export class DonationCheckComponent {
  private readonly store = inject(AppStore);
  private readonly order = this.store.selectSignal(({ order }) => order.order);

  private readonly choices = inject(GuestChoicesService);
  private readonly choice = new PendingChoice<boolean>();

  protected readonly offer = computed(() => this.order()?.donationType[0]);
  /**
   * Any total above 0 counts as given; a missing order or total counts as 0.
   */
  protected readonly isGiven = computed(() => this.choice.or((this.order()?.donationsTotal ?? 0) > 0));

  /** If the change fails, the box returns to what is in the basket. */
  protected addDonationTypeToCart(isWanted: boolean): void {
    // There is an offer here, since the box is only rendered with one.
    const { id, amount } = this.offer()!;
    const change = () => this.store.run(new AddDonation(id, isWanted ? amount : 0));
    // Nobody awaits this promise, so without the catch a failure would become an unhandled
    // rejection.
    this.choices.follow('donation', this.choice.make(isWanted, change)).catch(() => null);
  }
}
