import { Component } from '@angular/core';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

/** The menu of the restaurant where the guest orders. */
@Component({
  selector: 'app-menu',
  imports: [PlaceholderPageComponent],
  template: '<app-placeholder-page />',
})
export class MenuComponent {}
