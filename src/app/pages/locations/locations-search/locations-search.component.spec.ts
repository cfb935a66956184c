/*
 * Drives the search field as a guest would, with input, key and click events, and reads the
 * outcome from the page and from LocationFinderService. Each test starts with showSearch. Tests
 * that call loadMaps can look up a typed text directly, while the others depend on the provider of
 * suggestions. The pauses outlast the component's debounce of 500 ms, so that a late suggestion
 * would have shown up by then.
 */
import { TestBed } from '@angular/core/testing';
import { answerNext } from '@testing/answer-next';
import { loadMaps, sampleMaps } from '@testing/maps';
import { startApp } from '@testing/start-app';
import { LocationFinderService } from '../location-finder.service';
import { LocationsSearchComponent } from './locations-search.component';

async function showSearch() {
  const app = await startApp({ providers: [sampleMaps] });
  const element: HTMLElement = TestBed.createComponent(LocationsSearchComponent).nativeElement;
  // The field is enabled once the device has failed to give its position.
  const field = await vi.waitUntil(() => element.querySelector<HTMLInputElement>('input:enabled'));
  // Replaces the whole text. Angular's form control only learns of a new value through the input
  // event.
  const type = (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input'));
  };
  // The event must be cancelable, since otherwise preventDefault would do nothing and the test for
  // Escape couldn't see it.
  const press = (key: string) => {
    const event = new KeyboardEvent('keydown', { key, cancelable: true });
    field.dispatchEvent(event);
    return event;
  };
  return { app, finder: app.inject(LocationFinderService), element, field, type, press };
}

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

it('suggests addresses, and turns to the next service when one fails', async () => {
  const { finder, element, type } = await showSearch();

  type('tannery');
  const suggestion = await vi.waitUntil(() => element.querySelector('[role=option]'));
  expect(suggestion.textContent).toContain('Tannery Street, Columbus');

  await answerNext({ call: 'geocoder/search' });
  type('cleveland');
  await vi.waitUntil(() => finder.locationProvider() === 'osm');

  // A blank text returns before any provider is asked, so there is nothing to fail and the
  // provider stays.
  type(' ');
  await pause(700);
  expect(finder.locationProvider()).toBe('osm');
});

it('searches for what was typed, without late suggestions over the restaurants', async () => {
  const { app, finder, element, type, press } = await showSearch();
  await loadMaps(app);

  // As suggestions are written, since guests also press Enter or "Search" after choosing one.
  type('Cleveland, Ohio, United States');
  press('Enter');
  await vi.waitUntil(() => finder.userCoords()?.latitude === 41.4993);
  // The typing also started the debounce. When it ends, the text equals the searched one, so no
  // suggestions are fetched.
  await pause(1000);

  expect(element.querySelector('[role=option]')).toBeNull();
});

it('suggests at once what it can’t look up without the maps', async () => {
  const { element, type, press } = await showSearch();

  type('Cleveland');
  // Enter looks the text up without waiting for the debounce, and when that fails, suggestInstead
  // asks the provider.
  press('Enter');
  await vi.waitUntil(() => element.querySelector('[role=option]'));

  expect(element.textContent).not.toContain("We couldn't find");
});

it('says that it found nothing also after a press that gives no button the focus, as in Safari', async () => {
  const { app, element, type } = await showSearch();
  await loadMaps(app);

  type('Qqzz');
  // A click from a script doesn't move the focus, so only searchPressed can bring it into the
  // component.
  element.querySelector<HTMLElement>('[aria-label=Search]')!.click();

  await vi.waitUntil(() => element.textContent.includes("We couldn't find"));
  expect(element.matches(':focus-within')).toBe(true);
});

it('keeps the typed text after Escape, and when the device won’t say where it is', async () => {
  const { finder, field, type, press } = await showSearch();

  type('Cleveland');
  expect(press('Escape').defaultPrevented).toBe(true);
  // Not awaited yet, because the field is only empty while the device is being asked.
  const search = finder.getUserLocation();
  expect(field.value).toBe('');
  await search;

  expect(field.value).toBe('Cleveland');
  expect(finder.isPositionRefused()).toBe(true);
});
