/*
 * Follows the extra space through one visit and into the next: two columns get it, closing takes
 * it away, and a newly built service doesn't bring it back.
 */
import { TestBed } from '@angular/core/testing';
import { startApp } from '@testing/start-app';
import { AnnouncementService } from './announcement.service';

it('keeps room below the columns of a page until the guest closes the announcement', async () => {
  const app = await startApp();
  document.body.innerHTML = '<div id="list"></div><div id="map"></div>';
  const room = () =>
    ['list', 'map']
      .map((id) => document.getElementById(id)!.style)
      .map((s) => s.paddingBottom || s.marginBottom);

  const service = app.inject(AnnouncementService);
  service.adjustLocationsPadding('list');
  service.adjustLocationsMargin('map');
  // No element has this id, so the service has to pass over it without an error.
  service.adjustLocationsMargin('missing');
  expect(room()).toEqual(['60px', '60px']);

  service.closeAnnouncement();
  // The signal changes only once the store reports the bar as hidden, so the checks have to wait.
  await app.settled();
  expect(service.bannerClosed()).toBe(true);
  expect(room()).toEqual(['', '']);

  // It stays closed after a reload, too.
  TestBed.resetTestingModule();
  const reloaded = (await startApp()).inject(AnnouncementService);
  reloaded.adjustLocationsPadding('list');
  expect(reloaded.bannerClosed()).toBe(true);
  expect(room()).toEqual(['', '']);
});
