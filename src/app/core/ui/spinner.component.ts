import { Component } from '@angular/core';

/** The same spinner as on the index page, whose style it uses. */
@Component({
  selector: 'app-spinner',
  template: `
    @for (spoke of spokes; track spoke) {
      <i [style.--spoke]="spoke"></i>
    }
  `,
  host: { class: 'spinner d-block mx-auto', role: 'status', 'aria-label': 'Loading' },
})
export class SpinnerComponent {
  protected readonly spokes = Array.from({ length: 12 }, (_, index) => index);
}
