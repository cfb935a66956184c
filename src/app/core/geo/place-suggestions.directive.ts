import { Directive, ElementRef, effect, inject, input, output, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MapsService, PickedPlace, PlaceSearchOptions } from '@app/core/platform/maps.service';
import { SpeechService } from '@app/core/ui/speech.service';
import { AppStore } from '@app/actions/app-store';
import { Subject, switchMap, takeWhile, timer } from 'rxjs';

/** Makes a text field suggest places while the guest types, as soon as the maps are loaded. */
@Directive({
  selector: 'input[appPlaceSuggestions]',
  // Enter chooses a suggestion and must not submit the form.
  host: {
    '(input)': 'isTyping.set(true); isOpen.set(true); typed$.next()',
    '(focus)': 'suggestAgain()',
    '(blur)': 'isTyping.set(false)',
    '(keydown.enter)': '$event.preventDefault()',
    '(keydown.escape)': 'closeSuggestions($event)',
  },
})
export class PlaceSuggestionsDirective {
  private readonly maps = inject(MapsService);
  private readonly speech = inject(SpeechService);
  private readonly field: HTMLInputElement = inject(ElementRef).nativeElement;

  /** With null the field suggests nothing. */
  readonly appPlaceSuggestions = input.required<PlaceSearchOptions | null>();

  /**
   * Also emits if the guest presses Enter without choosing a suggestion. The place then has no
   * `address_components`.
   */
  readonly placeChanged = output<PickedPlace>();

  protected readonly isTyping = signal(false);
  /** The guest has typed something, and not chosen a suggestion for it. */
  protected readonly isOpen = signal(false);
  protected readonly typed$ = new Subject<void>();

  constructor() {
    this.typed$
      .pipe(
        // On a slow connection the suggestions take longer than a second.
        switchMap(() => timer(1000, 1000).pipe(takeWhile(() => this.isSuggesting && !this.announce()))),
        takeUntilDestroyed(),
      )
      .subscribe();

    const areMapsLoaded = inject(AppStore).selectSignal(({ app }) => app.googleMapsLoaded);
    effect((onCleanup) => {
      const options = this.appPlaceSuggestions();
      if (!options || !areMapsLoaded()) return;
      onCleanup(
        this.maps.suggestPlaces(this.field, options, (place) => {
          if (place.address_components) this.isOpen.set(false);
          this.placeChanged.emit(place);
        }),
      );
      // If the guest typed while the maps were loading, suggest places for that text now.
      untracked(() => this.isTyping() && this.suggestAgain());
    });
  }

  /** The maps only suggest places for what is being typed. */
  protected suggestAgain(): void {
    if (this.isOpen() && this.field.value) this.field.dispatchEvent(new Event('input'));
  }

  /** Escape closes only the suggestions. The dialog around the field stays open. */
  protected closeSuggestions(event: Event): void {
    if (shownSuggestions().length) event.stopPropagation();
  }

  private get isSuggesting(): boolean {
    return !!this.appPlaceSuggestions() && this.isTyping() && this.isOpen();
  }

  /** To screen readers the suggestions are mere text far from the field. Answers false if there are none yet. */
  private announce(): boolean {
    const suggestions = shownSuggestions();
    const { length } = suggestions;
    suggestions.forEach((suggestion) => suggestion.setAttribute('role', 'button'));
    if (length) this.speech.say(length === 1 ? '1 address suggested' : `${length} addresses suggested`);
    return length > 0;
  }
}

function shownSuggestions(): Element[] {
  return [...document.querySelectorAll('.pac-item')].filter((item) => item.getClientRects().length);
}
