import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { PageService } from '@app/core/navigation/page.service';

@Component({
  selector: 'app-missing-page',
  imports: [RouterLink],
  host: { class: 'd-grid' },
  template: `
    <section class="ov-message">
      <i class="bi bi-compass" aria-hidden="true"></i>
      <h1>Page Not Found</h1>
      <p>There is nothing at this address. It may have moved, or the link has a typo.</p>
      <a class="ov-primary-btn" routerLink="/">Back to Home</a>
    </section>
  `,
})
export class MissingPageComponent {
  constructor() {
    inject(PageService).initialization('missing page', '');
  }
}
