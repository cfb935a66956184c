/*
 * Checks that the tabs compare categories by their ID and not by their name.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { startApp } from '@testing/start-app';
import { CategoryJumpNavComponent } from './category-jump-nav.component';

it('marks the tab of the open category only, also if another one has its name', async () => {
  await startApp();
  // The two differ in nothing but the ID. An empty product will do, since the tabs show no more
  // than the category's name.
  const categories = ['1', '2'].map((categoryID): Category => ({
    categoryID,
    name: 'Drinks',
    products: [{} as Product],
    hasAvailableProducts: true,
    isHidden: false,
  }));
  const { nativeElement } = TestBed.createComponent(CategoryJumpNavComponent, {
    bindings: [
      inputBinding('categories', () => categories),
      inputBinding('openCategory', () => categories[1]),
    ],
  });
  const tabs = () => [...(nativeElement as HTMLElement).querySelectorAll('button')];
  // The template binds null for a tab that isn't active, which removes the attribute instead of
  // writing "false".
  await vi.waitFor(() => expect(tabs().map(({ ariaCurrent }) => ariaCurrent)).toEqual([null, 'true']));
});
