import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MapsService, PickedPlace } from '@app/core/platform/maps.service';
import { loadMaps, sampleMaps } from '@testing/maps';
import { startApp } from '@testing/start-app';
import { PlaceSuggestionsDirective } from './place-suggestions.directive';

@Component({ imports: [PlaceSuggestionsDirective], template: '<input [appPlaceSuggestions]="{}" />' })
class AddressComponent {}

it('suggests places for what was typed before the maps were there, and again until one is chosen', async () => {
  const suggest = vi.fn();
  // Set only when the directive calls `suggestPlaces`, which it does after the maps are loaded.
  let pick!: (place: PickedPlace) => void;
  const suggestPlaces = (field: HTMLInputElement, _options: object, onPick: typeof pick) => {
    pick = onPick;
    field.addEventListener('input', () => suggest(field.value));
    return () => {};
  };
  const maps = { provide: MapsService, useValue: { suggestPlaces } };
  const app = await startApp({ providers: [sampleMaps, maps] });
  const fixture = TestBed.createComponent(AddressComponent);
  fixture.autoDetectChanges();
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  field.value = '12 Main Street';
  field.dispatchEvent(new Event('input'));

  await loadMaps(app);
  // The listener came too late for the event above, so this one call is the event that the
  // directive repeats itself.
  await vi.waitFor(() => expect(suggest).toHaveBeenCalledExactlyOnceWith('12 Main Street'));

  field.dispatchEvent(new Event('blur'));
  field.dispatchEvent(new Event('focus'));
  expect(suggest).toHaveBeenCalledTimes(2);
  // Even an empty list of components counts as a choice, so the next focus repeats nothing and the
  // count stays at 2.
  pick({ address_components: [] });
  field.dispatchEvent(new Event('focus'));
  expect(suggest).toHaveBeenCalledTimes(2);
});
