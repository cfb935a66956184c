import { Component, input, output } from '@angular/core';
import { PlaceMapComponent } from '@app/core/geo/place-map.component';
import { MapOptions } from '@app/core/platform/maps.service';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { HandoffInstructionsComponent } from './handoff-instructions.component';

const headings: Partial<Record<HandoffType, string>> = {
  [HandoffType.pickup]: 'Picking Up From',
  [HandoffType.curbside]: 'Curbside Pickup From',
  [HandoffType.driveThru]: 'Drive-Thru Pickup From',
  [HandoffType.dineIn]: 'Dining In At',
};

/** Shows where the guest picks up the order, and the way there. */
@Component({
  selector: 'app-pickup',
  imports: [HandoffInstructionsComponent, PlaceMapComponent],
  templateUrl: './pickup.component.html',
  styleUrl: './panel.scss',
})
export class PickupComponent {
  readonly loc = input.required<Location>();
  readonly handoffType = input.required<HandoffType>();
  readonly orderCompleted = input(false);
  /** The guest asks for directions. */
  readonly openNav = output<void>();

  protected readonly mapOptions: MapOptions = {
    gestureHandling: 'cooperative',
    zoomControl: true,
    scaleControl: true,
    styles: [{ featureType: 'poi.business', stylers: [{ visibility: 'off' }] }],
  };

  protected get heading(): string | undefined {
    return this.orderCompleted() ? 'Picked Up From' : headings[this.handoffType()];
  }

  protected openNavigation(): void {
    this.openNav.emit();
  }
}
