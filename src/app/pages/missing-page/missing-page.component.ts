import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';

@Component({
  selector: 'app-missing-page',
  imports: [EmptyStateComponent, RouterLink],
  host: { class: 'd-grid' },
  template: `
    <app-empty-state icon="bi-compass">
      <h1>Page Not Found</h1>
      <p>There is nothing at this address. It may have moved, or the link has a typo.</p>
      <a class="ov-primary-btn" [routerLink]="home">Back to Home</a>
    </app-empty-state>
  `,
})
export class MissingPageComponent {
  protected readonly home = pageSlug('home');

  constructor() {
    inject(PageService).initialization('missing page', '');
  }
}
