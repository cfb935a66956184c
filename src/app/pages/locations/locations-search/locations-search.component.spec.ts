import { TestBed } from '@angular/core/testing';
import { LocationFinderService } from '@app/pages/locations/location-finder.service';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { LocationsSearchComponent } from './locations-search.component';

it('suggests addresses, and turns to the next service when one fails', async () => {
  const { inject } = await startApp();
  const finder = inject(LocationFinderService);
  const element: HTMLElement = TestBed.createComponent(LocationsSearchComponent).nativeElement;
  // Without a position to be had, the field is free.
  const field = await vi.waitUntil(() => element.querySelector<HTMLInputElement>('input:enabled'));
  const type = (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input'));
  };

  type('tannery');
  const suggestion = await vi.waitUntil(() => element.querySelector('[role=option]'), 2000);
  expect(suggestion.textContent).toContain('Tannery Street, Columbus');

  await answerNext({ call: 'geocoder/search' });
  type('cleveland');
  await vi.waitUntil(() => finder.locationProvider === 'osm', 2000);

  type(' ');
  await new Promise((resolve) => setTimeout(resolve, 700));
  expect(finder.locationProvider).toBe('osm');
});
