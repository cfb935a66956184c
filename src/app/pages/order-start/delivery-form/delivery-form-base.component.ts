/*
 * Holds the state of a delivery from the picked place to the emitted entry. A place becomes the
 * full address, and without one neither a search nor a start without a chosen restaurant goes
 * ahead. Depending on the brand's settings, submitting emits the entry at once or first searches
 * for restaurants, then takes the preferred one or offers a list. Starting the order is left to
 * the listener of the outputs, which also has to end the loading state.
 */
import { DestroyRef, Directive, computed, inject, input, model, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { drawWith } from '@app/core/forms/draw-with';
import { readAddressComponents } from '@app/core/geo/address-components';
import { LocationsSearchService } from '@app/core/geo/locations-search.service';
import { OrderService } from '@app/core/providers/order.service';
import { PickedPlace } from '@app/core/platform/maps.service';
import { failureText } from '@app/core/messages/failure-text';
import { AddressSearchResult } from '@app/records/address-search-result';
import { Coordinates } from '@app/records/coordinates';
import { DeliveryAddress } from '@app/records/delivery-address';
import { isSent } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { SetDeliveryLocations } from '@app/actions/location.actions';
import { DeliveryEntry, instructionsLength, toDeliveryAddress } from '@app/pages/order-start/delivery-entry';
import { KnownDeliveryService } from '@app/pages/order-start/known-delivery.service';

/**
 * Asks for the address of a delivery and, if the brand allows it, for the restaurant. The component around it
 * starts the order and reports the progress back.
 */
@Directive()
export abstract class DeliveryFormBaseComponent {
  protected readonly store = inject(AppStore);
  protected readonly known = inject(KnownDeliveryService);
  private readonly search = inject(LocationsSearchService);
  private readonly destroyRef = inject(DestroyRef);

  /** The provider of the suggested addresses. Only "google" has any. */
  readonly provider = input('google');

  /**
   * The guest came from this restaurant. If it delivers to the address, the guest needn't choose it again.
   */
  readonly preferred = input<Location>();

  /** Starts the delivery. The app chooses the restaurant. */
  readonly startDeliveryOrderEmit = output<DeliveryEntry>();
  readonly startDeliveryWithLocation = output<DeliveryEntry>();
  readonly startPickupOrderEmit = output<void>();

  readonly displayError = model<string | null>(null);
  readonly isLoading = model(false);
  /** Shows the restaurants that deliver to the address. */
  readonly chooseDelivery = model(false);
  /** The restaurant at which an order is being started. */
  readonly selectedLocation = model<Location | null>(null);

  readonly deliveryForm = new FormGroup({
    deliveryAddress: new FormControl('', { nonNullable: true, validators: Validators.required }),
    secondDeliveryAddress: new FormControl('', { nonNullable: true }),
    deliveryInstructions: new FormControl('', { nonNullable: true }),
  });
  /** The chosen address. Cleared when the field's text changes. */
  readonly fullAddress = signal<AddressSearchResult | null>(null);

  private readonly orders = inject(OrderService);
  protected readonly setup = this.store.selectSignal(({ app }) => app.vendorSetup);
  protected readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);
  protected readonly deliveryLocations = this.store.selectSignal(
    ({ location }) => location.deliveryLocations,
  );
  private readonly displayOrder = this.store.selectSignal(({ order }) => order.order);
  readonly isDelivered = computed(() => {
    const order = this.displayOrder();
    return !!order && isSent(order.handoffType);
  });
  /**
   * Zero falls through to the next source: a vendor limit of 0 and a restaurant limit of 200 give
   * 200, and without an order the result is 128.
   */
  readonly deliveryInstructionsLength = computed(() =>
    instructionsLength(this.orders.facts(), this.displayOrder()),
  );

  constructor() {
    drawWith(this.deliveryForm);
  }

  placeChanged(place: PickedPlace): void {
    // A place without components can't be turned into an address. The address chosen before and
    // any message stay as they are.
    if (!place.address_components) return;
    this.displayError.set(null);
    const { value } = this.deliveryForm.controls.deliveryAddress;
    const found = this.search.googlePlaceToAddressSearch(place, value);
    const { apartment: address2 } = readAddressComponents(place);
    // The street is filled in again with its apartment when the form opens for another order.
    const address = { ...found, addressComponents: { ...found.addressComponents!, address2 } };
    this.takeAddress(address);
    // The apartment of the picked place is spread last and wins over the known one. For a street
    // known with "Apt 4" and "Blue door", picking number 5 gives "5" and "Blue door". Without an
    // apartment nothing is spread, and "Apt 4" stays.
    this.fillDetails({ ...this.known.detailsFor(address), ...(address2 && { address2 }) });
  }

  protected takeAddress(address: AddressSearchResult): void {
    this.fullAddress.set(address);
    // Setting the control from code raises no input event in the browser, so the fields don't
    // report this as typing.
    if (address.formattedAddress) this.deliveryForm.patchValue({ deliveryAddress: address.formattedAddress });
  }

  /** What the guest has typed stays. */
  protected fillDetails({ address2, specialInstructions }: Partial<DeliveryAddress>): void {
    const { secondDeliveryAddress, deliveryInstructions } = this.deliveryForm.controls;
    // setValue leaves the control clean, so a filled-in value gives way to that of the next
    // address. Missing details empty the field, which keeps one street's apartment from going
    // along to another.
    if (!isTyped(secondDeliveryAddress)) secondDeliveryAddress.setValue(address2 ?? '');
    if (!isTyped(deliveryInstructions)) deliveryInstructions.setValue(specialInstructions ?? '');
  }

  protected submit(): void {
    // Settings that haven't loaded count as not allowing the choice, so the order starts directly.
    if (this.settings()?.allow_users_to_pick_delivery_location) this.checkAddress();
    else this.startDeliveryOrder();
  }

  protected startDeliveryOrder(): void {
    if (!this.fullAddress()) return;
    this.displayError.set(null);
    if (this.deliveryForm.invalid) {
      this.displayError.set('Please fill out all required information.');
      return;
    }
    // Stays set after the emit. The listener clears it when the start has ended, whether it worked
    // or failed.
    this.isLoading.set(true);
    this.startDeliveryOrderEmit.emit(this.entry);
  }

  /** Looks for restaurants that deliver to the address. */
  protected checkAddress(): void {
    if (!this.fullAddress()) return;
    this.displayError.set(null);
    this.isLoading.set(true);
    // Only the street matters for the search. The second line and the instructions join later,
    // through the entry.
    const address = toDeliveryAddress({ address: this.fullAddress(), secondAddress: '', instructions: '' });
    // The restaurant of the current order is passed to the search as well, but only the input's
    // restaurant is later chosen without asking.
    const preferred = this.preferred() ?? this.displayOrder()?.location;
    // An answer that arrives after the component is destroyed is dropped, so it can't emit a
    // choice from a closed form.
    this.store
      .dispatch(new SetDeliveryLocations(address as Coordinates, 25, address, preferred?.locationID))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ location }) => this.showDeliveryLocations(location.deliveryLocations ?? []),
        error: (failure) => {
          this.displayError.set(
            failureText(failure, 'We ran into an issue finding locations. Please try again later.'),
          );
          this.isLoading.set(false);
        },
      });
  }

  protected deliveryLocationSelect(location: Location): void {
    // Ignores further clicks while a start or a search is running, so one choice can't start two
    // orders.
    if (!this.isLoading()) this.startDeliveryWithLocation.emit({ ...this.entry, location });
  }

  private get entry(): DeliveryEntry {
    // The raw value also contains controls that are disabled, so the entry has its texts in any
    // case.
    const { secondDeliveryAddress, deliveryInstructions } = this.deliveryForm.getRawValue();
    return {
      address: this.fullAddress(),
      secondAddress: secondDeliveryAddress,
      instructions: deliveryInstructions,
    };
  }

  private showDeliveryLocations(locations: Location[]): void {
    // Has to come first: deliveryLocationSelect ignores a choice while loading, and the preferred
    // restaurant would never be emitted.
    this.isLoading.set(false);
    const delivering = locations.filter(({ canDeliver }) => canDeliver);
    const preferred = delivering.find(({ locationID }) => locationID === this.preferred()?.locationID);
    if (preferred) return this.deliveryLocationSelect(preferred);
    // Three restaurants found of which none can deliver hide the list and lead to the second
    // message; an empty result leads to the first. One that delivers is enough to show the list.
    this.chooseDelivery.set(delivering.length > 0);
    if (!locations.length) this.displayError.set('We could not find any location near you');
    else if (!this.chooseDelivery()) {
      this.displayError.set('There are no locations that can currently deliver to you');
    }
  }
}

/**
 * A field that the guest has emptied again is dirty but doesn't count as typed, so it may be
 * filled in once more.
 */
function isTyped({ dirty, value }: FormControl<string>): boolean {
  return dirty && !!value;
}
