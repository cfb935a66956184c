import { Component, inject, input, model, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { GeoService } from '@app/core/geo/geo.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { getStateCodeFromZip } from '@app/core/utility/state-code';
import { AddressSearchResult } from '@app/records/address-search-result';
import { DeliveryAddress } from '@app/records/delivery-address';
import { DesktopLocationCardComponent } from '@app/pages/location-card/desktop-location-card.component';
import { ChosenAddressComponent } from '@app/pages/order-start/delivery-form/chosen-address.component';
import { DeliveryFieldsComponent } from '@app/pages/order-start/delivery-form/delivery-fields.component';
import { DeliveryFormBaseComponent } from '@app/pages/order-start/delivery-form/delivery-form-base.component';
import { SetAddressSearch } from '@app/actions/location.actions';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { catchError, map, of, switchMap, takeWhile, tap, timer } from 'rxjs';

/** Asks whether the guest wants pickup or delivery, and for the address of a delivery. */
@Component({
  selector: 'app-order-type-modal',
  imports: [
    BusyButtonComponent,
    ChosenAddressComponent,
    DeliveryFieldsComponent,
    DesktopLocationCardComponent,
    DialogComponent,
  ],
  templateUrl: './order-type-modal.component.html',
  styleUrl: './order-type-modal.component.scss',
})
export class OrderTypeModalComponent extends DeliveryFormBaseComponent {
  private readonly router = inject(Router);
  private readonly geo = inject(GeoService);
  private readonly navigation = inject(NavigationService);
  private readonly modal = inject(NgbActiveModal);

  /**
   * With null the guest can choose between pickup and delivery. Anything else shows only the delivery form.
   */
  readonly orderType = model<1 | 'delivery' | null>(null);
  readonly cardEmphasis = input(false);
  readonly closeModalClicked = output<void>();
  /** The index of the restaurant under the pointer in the whole list. */
  readonly hoveredIndex = output<number>();

  readonly pickupLoading = model(false);

  /** The address of the order is being looked up, so nothing is missing yet. */
  protected readonly isLookingUp = signal(false);

  protected readonly branding = this.store.selectSignal(({ app }) => app.branding);

  constructor() {
    super();
    this.store
      .select(({ location }) => location.addressSearch)
      .pipe(takeUntilDestroyed())
      .subscribe((address) => address && super.takeAddress(address));
    const { addressSearch } = this.store.snapshot.location;
    if (addressSearch) {
      const address2 = addressSearch.addressComponents?.address2 ?? '';
      this.fillDetails({ address2, ...this.known.detailsFor(addressSearch) });
    } else if (this.known.address) this.showOrdersAddress(this.known.address);
  }

  protected get heading(): string {
    if (!this.orderType()) return 'Select Order Type';
    return this.chooseDelivery() ? 'Choose Delivery From' : 'Delivery Info';
  }

  /** `type` is 0 for pickup. */
  protected typeSelected(event: Event, type: number): void {
    event.stopPropagation();
    if (type === 0) {
      this.pickupLoading.set(true);
      this.startPickupOrderEmit.emit();
    } else if (this.canBeReached()) {
      this.orderType.set(1);
    }
  }

  /** The address is filled in when the dialog opens again during this visit. */
  protected override takeAddress(address: AddressSearchResult): void {
    this.store.dispatch(new SetAddressSearch(address));
  }

  /** After a reload or a reorder only the order knows the address, and most vendors don't say where that lies. */
  private showOrdersAddress(address: DeliveryAddress): void {
    const { address1, city, zipCode } = address;
    const state = address.state || getStateCodeFromZip(zipCode);
    const formattedAddress = `${address1}, ${city}, ${state} ${zipCode}`;
    const { deliveryAddress } = this.deliveryForm.controls;
    deliveryAddress.setValue(formattedAddress);
    this.fillDetails(address);
    this.store
      .select(({ app }) => app.googleMapsLoaded)
      .pipe(
        takeWhile(() => deliveryAddress.pristine),
        tap(() => this.isLookingUp.set(true)),
        // Maps that can't be loaded may still come later.
        switchMap((areMapsLoaded) =>
          areMapsLoaded ? this.geo.geocode(formattedAddress) : timer(3000).pipe(map(() => null)),
        ),
        catchError(() => of(null)),
        takeUntilDestroyed(),
      )
      .subscribe((position) => {
        this.isLookingUp.set(false);
        if (deliveryAddress.dirty) return;
        if (!position) {
          // The field now says that the guest has to choose the address again.
          deliveryAddress.markAsTouched();
          return;
        }
        const { lat: latitude, lng: longitude } = position;
        const addressComponents = { ...address, address2: null, state, latitude, longitude };
        this.takeAddress({ formattedAddress, addressComponents });
      });
  }

  protected override submit(): void {
    if (this.canBeReached()) super.submit();
  }

  protected cardHovered(index: number): void {
    this.hoveredIndex.emit(index);
  }

  /** The driver may have to call, so members have to complete their profile first. */
  private canBeReached(): boolean {
    const { user } = this.store.snapshot.user;
    if (!user || user.isGuest) return true;
    const { firstName, lastName, email, phoneNumber } = user;
    if (firstName && lastName && email && phoneNumber) return true;
    // Leaving the page closes this dialog, and a menu then asks again when the member is back.
    if (this.router.url.startsWith(pageSlug('incompleteProfile'))) this.modal.close();
    else this.navigation.navigateToIncompleteProfilePage(this.router.url);
    return false;
  }
}
