import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { noAddress } from '@app/core/geo/no-address';
import { startApp } from '@testing/start-app';
import { KeptScrollDirective } from './kept-scroll.directive';
import { LocationFinderService } from './location-finder.service';

@Component({ imports: [KeptScrollDirective], template: '<div appKeptScroll></div>' })
class ListComponent {}

it('brings guests back to where they were, and to the top after a new search', async () => {
  const { inject } = await startApp();
  const showList = async () => {
    const list = TestBed.createComponent(ListComponent);
    await list.whenStable();
    return { list, element: (list.nativeElement as HTMLElement).querySelector('div')! };
  };

  const { list, element } = await showList();
  element.scrollTop = 700;
  element.dispatchEvent(new Event('scroll'));
  list.destroy();
  const { element: returned } = await showList();
  expect(returned.scrollTop).toBe(700);

  inject(LocationFinderService).searchTextChanged({
    formattedAddress: null,
    addressComponents: { ...noAddress, latitude: 39.96, longitude: -83 },
  });
  expect(returned.scrollTop).toBe(0);
});
