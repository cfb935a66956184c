import { Component, input, output } from '@angular/core';
import { MenuView } from '@app/integrations/records/menu-view';

/** Switches between pictures and a list. */
@Component({ selector: 'app-filter-sort-bar', template: '' })
export class FilterSortBarComponent {
  readonly gridView = input<MenuView | null>();

  readonly gridToggle = output<MenuView>();
}
