import { Directive, ElementRef, OnChanges, OnDestroy, inject, input } from '@angular/core';
import { Coordinates } from '@app/records/coordinates';
import { MapComponent } from './map.component';

/** Places the element's top left corner at a point of the map around it. */
@Directive({ selector: '[appMapPin]', host: { '[style.position]': '"absolute"' } })
export class MapPinDirective implements OnChanges, OnDestroy {
  private readonly map = inject(MapComponent);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly appMapPin = input.required<Coordinates>();

  constructor() {
    this.map.pins.add(this);
  }

  ngOnChanges(): void {
    this.place();
  }

  ngOnDestroy(): void {
    this.map.pins.delete(this);
  }

  place(): void {
    const position = this.map.view()?.positionOf(this.appMapPin());
    this.element.hidden = !position;
    if (!position) return;
    // Pins further down lie over those above them.
    const { x, y } = position;
    Object.assign(this.element.style, { left: `${x}px`, top: `${y}px`, zIndex: Math.round(y) });
  }
}
