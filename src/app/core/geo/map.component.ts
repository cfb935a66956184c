import {
  AfterViewInit,
  Component,
  ElementRef,
  OnChanges,
  OnDestroy,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { MapOptions, MapView, MapsService } from '@app/core/platform/maps.service';
import { Coordinates } from '@app/records/coordinates';
import { fittingZoom } from './fitting-zoom';

/** Space that `reveal` leaves around an element, in pixels. */
const margin = 16;

/** Hides the map's own buttons and other businesses. */
const plainMap = {
  clickableIcons: false,
  disableDefaultUI: true,
  styles: [{ featureType: 'poi', stylers: [{ visibility: 'off' }] }],
};

/**
 * A map that fills its container. Elements inside it are placed with `appMapPin`. The maps must be loaded
 * before.
 */
@Component({
  selector: 'app-map',
  template: `
    <div class="frame"><div #canvas class="canvas"></div></div>
    <div #layer class="layer" (focusin)="reveal($any($event.target))"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      height: 100%;
      isolation: isolate;
    }

    .frame {
      position: absolute;
      inset: 0;
    }

    .canvas {
      height: 100%;
    }

    .layer {
      position: absolute;
      top: 0;
      left: 0;
      font: 1rem / 1.5 var(--ov-paragraph-font);
    }
  `,
})
export class MapComponent implements AfterViewInit, OnChanges, OnDestroy {
  private readonly maps = inject(MapsService);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  readonly center = input.required<Coordinates>();
  readonly zoom = input(11);
  /** The map zooms out as far as needed to show these points, too. */
  readonly inPicture = input<Coordinates[]>([]);
  /** Overrides options of the plain map. Read only once. */
  readonly options = input<MapOptions>({});

  private readonly canvas = viewChild.required<ElementRef<HTMLElement>>('canvas');
  private readonly layer = viewChild.required<ElementRef<HTMLElement>>('layer');

  readonly pins = new Set<{ place(): void }>();
  readonly view = signal<MapView | null>(null);

  ngAfterViewInit(): void {
    const options = { ...plainMap, ...this.options() };
    const view = this.maps.createMap(this.canvas().nativeElement, this.layer().nativeElement, options, () =>
      this.pins.forEach((pin) => pin.place()),
    );
    this.view.set(view);
    view.shield(this.layer().nativeElement, false);
    this.show();
  }

  ngOnChanges(): void {
    this.show();
  }

  ngOnDestroy(): void {
    this.view()?.remove();
  }

  /** Moves the map just far enough to show the element. If it is too high for that, its lower end counts. */
  reveal(element: HTMLElement): void {
    // Browsers scroll to an element that gets the focus. Undo that, since the map moves instead.
    for (let outer = element.parentElement; outer && outer !== this.host; outer = outer.parentElement) {
      outer.scrollTo(0, 0);
    }
    const frame = this.host.getBoundingClientRect();
    const box = element.getBoundingClientRect();
    const x = Math.min(box.left - margin - frame.left, 0) || Math.max(box.right + margin - frame.right, 0);
    const y = Math.max(Math.min(box.top - margin - frame.top, 0), box.bottom + margin - frame.bottom);
    if (x || y) this.view()?.panBy(x, y);
    // On a low screen the page scrolls, and the map may reach below its edge.
    this.host.scrollIntoView({ block: 'nearest' });
  }

  private show(): void {
    const center = this.center();
    const zoom = fittingZoom(center, this.inPicture(), this.host.getBoundingClientRect());
    this.view()?.show(center, Math.min(this.zoom(), zoom));
  }
}
