import { Component } from '@angular/core';

/** The spinner that the index page shows first; its style stands there. */
@Component({
  selector: 'app-spinner',
  template: `
    @for (spoke of spokes; track spoke) {
      <i [style.--spoke]="spoke"></i>
    }
  `,
  host: { class: 'spinner d-block', role: 'status', 'aria-label': 'Loading' },
})
export class SpinnerComponent {
  protected readonly spokes = Array.from({ length: 12 }, (_, index) => index);
}
