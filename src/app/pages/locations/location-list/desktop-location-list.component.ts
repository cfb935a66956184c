import { Component, ElementRef, computed, output, signal, viewChild } from '@angular/core';
import { KeptScrollDirective } from '@app/core/ui/kept-scroll.directive';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { DesktopLocationCardComponent } from '@app/pages/location-card/desktop-location-card.component';
import { LocationsSearchComponent } from '../locations-search/locations-search.component';
import { LocationListBaseComponent } from './location-list-base.component';
import { NoLocationsComponent } from './no-locations.component';

/** Shows more restaurants as the guest scrolls. */
@Component({
  selector: 'app-desktop-location-list',
  imports: [
    // The inner brackets have it downloaded with the list, not only when the first card shows.
    [DesktopLocationCardComponent],
    KeptScrollDirective,
    LocationsSearchComponent,
    NoLocationsComponent,
    SpinnerComponent,
  ],
  templateUrl: './desktop-location-list.component.html',
  styleUrls: ['./location-list.scss', './desktop-location-list.component.scss'],
})
export class DesktopLocationListComponent extends LocationListBaseComponent {
  /** The index of the restaurant under the pointer. */
  readonly hoveredIndex = output<number>();
  readonly leftCard = output<null>();

  /** Guests who return need all cards up to their old place in the list. No card is lower than 200 pixels. */
  protected readonly locationsShowing = signal(20 + Math.ceil(this.locations.listTop$.value / 200));
  protected readonly shownLocations = computed(() =>
    this.sortedLocations()?.slice(0, this.locationsShowing()),
  );

  private readonly list = viewChild<ElementRef<HTMLElement>>('list');

  protected onScroll(): void {
    const lastCard = this.lastCard?.getBoundingClientRect();
    if (lastCard && lastCard.top >= 0 && lastCard.bottom <= window.innerHeight) this.showMore();
  }

  /** In a low window the last card can have the focus before it is completely visible. */
  protected onFocus({ target }: FocusEvent): void {
    if (this.lastCard?.contains(target as Node)) this.showMore();
  }

  protected cardHovered(index: number): void {
    this.hoveredIndex.emit(index);
  }

  protected listCardLeft(): void {
    this.leftCard.emit(null);
  }

  private get lastCard(): Element | null | undefined {
    return this.list()?.nativeElement.lastElementChild;
  }

  private showMore(): void {
    this.locationsShowing.update((count) => count + 10);
  }
}
