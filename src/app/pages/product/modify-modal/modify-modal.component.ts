import { Component, input, output } from '@angular/core';

/** Customizes the selected product in a dialog, for a new line of the basket or one that is there already. */
@Component({ selector: 'app-modify-modal', template: '' })
export class ModifyModalComponent {
  readonly isLoading = input(false);
  readonly basketProdID = input('');

  readonly closeModal = output<void>();
}
