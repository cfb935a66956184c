import { Component, input, output } from '@angular/core';
import { Category } from '@app/integrations/records/menu';

/** A category on a phone. */
@Component({ selector: 'app-mobile-menu-card', template: '' })
export class MobileMenuCardComponent {
  readonly category = input.required<Category>();
  readonly imageUrl = input<string | null>();

  readonly clickedCategory = output<void>();
}
