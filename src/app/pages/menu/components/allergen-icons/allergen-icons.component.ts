import { Component, input } from '@angular/core';
import { AllergenCode } from '@app/integrations/records/product';

/** What a product holds or is free of. */
@Component({ selector: 'app-allergen-icons', template: '' })
export class AllergenIconsComponent {
  readonly allergenList = input<AllergenCode[] | null>();
  readonly isListCard = input(false);
}
