import { Directive, ElementRef, Input, NgZone, OnChanges, OnDestroy, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MapsService, PickedPlace, PlaceSearchOptions } from '@app/core/platform/maps.service';
import { AppStore } from '@app/store/catalogue/app-store';

/** Makes a text field suggest places while the guest types, as soon as the maps are loaded. */
@Directive({
  selector: 'input[appPlaceSuggestions]',
  // Enter takes a suggestion and must not send the form.
  host: { '(keydown.enter)': '$event.preventDefault()', '(keydown.escape)': 'closeSuggestions($event)' },
})
export class PlaceSuggestionsDirective implements OnChanges, OnDestroy {
  private readonly maps = inject(MapsService);
  private readonly store = inject(AppStore);
  private readonly zone = inject(NgZone);
  private readonly field: HTMLInputElement = inject(ElementRef).nativeElement;
  private stop?: () => void;

  /** Null: the field suggests nothing. */
  @Input({ required: true }) appPlaceSuggestions!: PlaceSearchOptions | null;

  /** Also comes when Enter is pressed without a suggestion chosen; the place then has no `address_components`. */
  readonly placeChanged = output<PickedPlace>();

  constructor() {
    this.store
      .select(({ app }) => app.googleMapsLoaded)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.start());
  }

  ngOnChanges(): void {
    this.start();
  }

  ngOnDestroy(): void {
    this.stop?.();
  }

  /** The field closes its suggestions by itself; the dialog around it stays open. */
  protected closeSuggestions(event: Event): void {
    if (document.querySelector('.pac-item')?.checkVisibility()) event.stopPropagation();
  }

  private start(): void {
    this.stop?.();
    this.stop = undefined;
    if (!this.appPlaceSuggestions || !this.store.snapshot.app.googleMapsLoaded) return;
    this.stop = this.maps.suggestPlaces(this.field, this.appPlaceSuggestions, (place) =>
      this.zone.run(() => this.placeChanged.emit(place)),
    );
  }
}
