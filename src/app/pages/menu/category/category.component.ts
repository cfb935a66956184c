import { Component } from '@angular/core';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';

/** The page of one category. */
@Component({
  selector: 'app-category',
  imports: [PlaceholderPageComponent],
  template: '<app-placeholder-page />',
})
export class CategoryComponent {}
