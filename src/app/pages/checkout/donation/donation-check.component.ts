import { Component, computed, inject, signal } from '@angular/core';
import { AppStore } from '@app/store/catalogue/app-store';
import { AddDonation } from '@app/store/catalogue/order.actions';
import { finalize } from 'rxjs';

/** Rounds the order up for a good cause. */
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
          [attr.aria-busy]="isChanging() || null"
          (change)="addDonationTypeToCart(box)"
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

  protected readonly offer = computed(() => this.order()?.donationType[0]);
  protected readonly isGiven = computed(() => (this.order()?.donationsTotal ?? 0) > 0);
  protected readonly isChanging = signal(false);

  protected addDonationTypeToCart(box: HTMLInputElement): void {
    const { id, amount } = this.offer()!;
    this.isChanging.set(true);
    this.store
      .dispatch(new AddDonation(id, box.checked ? amount : 0))
      .pipe(
        finalize(() => {
          this.isChanging.set(false);
          box.checked = this.isGiven();
        }),
      )
      .subscribe({ error: () => {} });
  }
}
