import { Component } from '@angular/core';
import { PlaceMapComponent } from '@app/core/geo/place-map.component';
import { DeliveryTrackerComponent } from './delivery-tracker.component';
import { DeliveryComponent } from './delivery.component';
import { HandoffInstructionsComponent } from './handoff-instructions.component';

/** The delivery as phones show it. */
@Component({
  selector: 'app-mobile-delivery',
  imports: [DeliveryTrackerComponent, HandoffInstructionsComponent, PlaceMapComponent],
  templateUrl: './delivery.component.html',
  styleUrls: ['./panel.scss', './delivery.component.scss'],
})
export class MobileDeliveryComponent extends DeliveryComponent {
  protected override readonly isMobile = true;
}
