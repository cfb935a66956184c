import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { loadMaps, sampleMaps } from '@testing/maps';
import { startApp } from '@testing/start-app';
import { PlaceSuggestionsDirective } from './place-suggestions.directive';

@Component({ imports: [PlaceSuggestionsDirective], template: '<input [appPlaceSuggestions]="{}" />' })
class AddressComponent {}

it('suggests places for what was typed before the maps were there', async () => {
  const app = await startApp({ providers: [sampleMaps] });
  const fixture = TestBed.createComponent(AddressComponent);
  fixture.autoDetectChanges();
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  document.body.append(fixture.nativeElement);
  field.focus();
  field.value = '12 Main Street, Col';
  field.dispatchEvent(new Event('input'));

  await loadMaps(app);
  await vi.waitFor(() => expect(document.querySelector('.pac-item')?.textContent).toContain('Columbus'));
});
