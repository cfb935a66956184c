/*
 * Hands four addresses to the service while `window.open` is stubbed. Only the web address may
 * reach it, unchanged in case, and the page's own location must stay as it was.
 */
import { TestBed } from '@angular/core/testing';
import { InAppBrowserService } from './in-app-browser.service';

it('opens sites, but no scripts that an outside answer contains', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const browser = TestBed.inject(InAppBrowserService);
  for (const address of [
    'javascript:alert(1)',
    ' JavaScript:alert(1)',
    'data:text/html,1',
    'HTTPS://a.example',
  ]) {
    browser.open(address);
  }
  expect(open.mock.calls.map(([address]) => address)).toEqual(['HTTPS://a.example']);
  expect(location.href).toBe('http://localhost/');
});
