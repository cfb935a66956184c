/*
 * Plays a guest's visit with two lists in turn: the first is scrolled and destroyed, the second
 * must take over its position. The position outlives the first list because the directive keeps it
 * in a subject of LocationFinderService.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LocationFinderService } from '@app/pages/locations/location-finder.service';
import { noAddress } from '@app/core/geo/no-address';
import { startApp } from '@testing/start-app';
import { KeptScrollDirective } from './kept-scroll.directive';

@Component({ imports: [KeptScrollDirective], template: '<div appKeptScroll></div>' })
class ListComponent {}

it('brings guests back to where they were, and to the top after a new search', async () => {
  const { inject } = await startApp();
  const showList = () => {
    const list = TestBed.createComponent(ListComponent);
    return { list, element: (list.nativeElement as HTMLElement).querySelector('div')! };
  };

  const { list, element } = showList();
  element.scrollTop = 700;
  // The navigation has to start while the first list still exists, since the directive saves the
  // position on NavigationStart and stops listening once destroyed.
  await inject(Router).navigateByUrl('/locations/riverside');
  list.destroy();
  const { element: returned } = showList();
  expect(returned.scrollTop).toBe(700);

  inject(LocationFinderService).searchTextChanged({
    formattedAddress: null,
    addressComponents: { ...noAddress, latitude: 39.96, longitude: -83 },
  });
  // The list already on screen has to move, without being created again.
  expect(returned.scrollTop).toBe(0);
});
