import { Component, input, output } from '@angular/core';

/** A category on a wide screen. */
@Component({ selector: 'app-menu-card', template: '' })
export class MenuCardComponent {
  readonly name = input.required<string>();
  readonly description = input<string | null>();
  readonly imageUrl = input<string | null>();
  readonly badgeColor = input<string | null>();
  readonly badgeTextColor = input<string | null>();
  readonly badgeText = input<string | null>();

  readonly clickedCard = output<string>();
}
