import { Component, input, output } from '@angular/core';
import { Option } from '@app/integrations/records/product';

/** What was chosen so far, as a strip. */
@Component({ selector: 'app-selected-mods-scroll', template: '' })
export class SelectedModsScrollComponent {
  readonly selectedOptions = input<Option[]>([]);
  readonly productName = input('');

  readonly clickedOption = output<Option>();
}
