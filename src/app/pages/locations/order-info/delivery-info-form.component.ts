/*
 * Offers the shared delivery form on the page for order details. The form's logic is inherited
 * from DeliveryFormBaseComponent; this class adds only the choice of a restaurant's delivery
 * window.
 */
import { Component } from '@angular/core';
import { StreetAddressPipe } from '@app/core/pipes/text.pipes';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { currentTime } from '@app/core/time/current-time';
import { Location, TimeFrame } from '@app/records/location';
import { ChosenAddressComponent } from '@app/pages/order-start/delivery-form/chosen-address.component';
import { DeliveryFieldsComponent } from '@app/pages/order-start/delivery-form/delivery-fields.component';
import { DeliveryFormBaseComponent } from '@app/pages/order-start/delivery-form/delivery-form-base.component';
import { OrderInfoButtonsComponent } from './order-info-buttons.component';

@Component({
  selector: 'app-delivery-info-form',
  imports: [
    ChosenAddressComponent,
    DeliveryFieldsComponent,
    LocalTimePipe,
    OrderInfoButtonsComponent,
    StreetAddressPipe,
  ],
  templateUrl: './delivery-info-form.component.html',
  styleUrls: ['./order-info-form.scss', './delivery-info-form.component.scss'],
})
export class DeliveryInfoFormComponent extends DeliveryFormBaseComponent {
  protected windowOf({ supportsDelivery, deliveryHours, dispatchHours }: Location): TimeFrame | undefined {
    // Takes the first window that hasn't ended, whether it is running or still to come, so the
    // hours must be sorted by time. With windows ending at 2 pm and 9 pm, 3 pm gives the second.
    // Without hours, or after the last end, the result is undefined.
    return (supportsDelivery ? deliveryHours : dispatchHours)?.find(({ end }) => end > currentTime());
  }
}
