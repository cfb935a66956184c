/*
 * Shows the recent places from the store as buttons, and below them a button for choosing another
 * place. It starts nothing itself: a press emits the saved entry or a bare event, and the parent
 * acts on it. The entries are filtered again whenever the places, the vendors or the user change.
 */
import { Component, computed, inject, output } from '@angular/core';
import { UserService } from '@app/core/providers/user.service';
import { SavedAddress } from '@app/records/saved-address';
import { AppStore } from '@app/actions/app-store';

/** Lists the places that the guest ordered from lately, to start an order there again. */
@Component({
  selector: 'app-order-type-list',
  template: `
    <h2 class="header-font">Recents</h2>
    @if (savedAddress()?.length) {
      <ul>
        @for (entry of savedAddress(); track entry) {
          <li>
            <button type="button" (click)="startNewOrder.emit(entry)">
              @if (entry.orderType === 'pickup') {
                <small>Pickup From</small>
                {{ entry.location.name }}
              } @else {
                @let address = entry.address;
                <small>Deliver To</small>
                {{ address.address1 }}<br />
                {{ address.city }}, {{ address.state }} {{ address.zipCode }}
              }
            </button>
          </li>
        }
      </ul>
    } @else {
      <p>You have no recent locations.</p>
    }
    <button type="button" class="ov-primary-btn" (click)="addNewOrderType.emit()">
      {{ chooseLocationCopy() }}
      <i class="bi bi-plus-circle" aria-hidden="true"></i>
    </button>
  `,
  styleUrl: './order-type-list.component.scss',
})
export class OrderTypeListComponent {
  readonly addNewOrderType = output<void>();
  readonly startNewOrder = output<SavedAddress>();

  private readonly store = inject(AppStore);
  private readonly users = inject(UserService);

  private readonly places = this.store.selectSignal(({ location }) => location.userSavedAddress);
  private readonly vendors = this.store.selectSignal(({ app }) => app.vendorSetup);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  /**
   * Stays undefined while the store has no places, which the template treats like an empty list.
   * Pickups pass for everybody; deliveries need a vendor that delivers and a matching member.
   */
  protected readonly savedAddress = computed(() => {
    // Until the vendors are known this is true, since undefined isn't 'none'.
    const isDelivered = this.vendors()?.delivery_provider !== 'none';
    return this.places()?.filter(
      ({ orderType, member }) => orderType === 'pickup' || (isDelivered && this.isOwn(member)),
    );
  });
  /**
   * An empty text falls back to the default as well, because of || instead of ??.
   */
  protected readonly chooseLocationCopy = this.store.selectSignal(
    ({ app }) => app.textField?.choose_location_copy || 'Start New Order',
  );

  /** Nobody else on this device reads where a member lives. Older entries don't say whose they are. */
  private isOwn(member: SavedAddress['member']): boolean {
    const user = this.user();
    // Without a user no delivery is shown. An entry that names its member needs that member; one
    // that doesn't is shown to whoever is signed in and not a guest.
    return !!user && (member ? this.users.isNamed(member, user) : !user.isGuest);
  }
}
