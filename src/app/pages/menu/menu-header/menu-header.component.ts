import { Component, input, output } from '@angular/core';

/** The heading of a category or of the suggestions before the checkout. */
@Component({ selector: 'app-menu-header', template: '' })
export class MenuHeaderComponent {
  readonly title = input('');
  readonly description = input<string | null>();
  readonly isUpsellPage = input(false);
  readonly isLoading = input(false);

  readonly continueClick = output<void>();
}
