/*
 * Stands in for a page with a title, a short text and a link to the locations. The title comes
 * from the data of the active route and serves both the heading and `PageService`.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { EmptyStateComponent } from './empty-state.component';

/**
 * Shown in place of a page that doesn't exist yet. Its link also lets guests with a delivery switch to
 * pickup.
 */
@Component({
  selector: 'app-placeholder-page',
  imports: [EmptyStateComponent, RouterLink],
  host: { class: 'd-grid' },
  template: `
    <app-empty-state icon="bi-cup-hot">
      <h1>{{ title }}</h1>
      <p>This page is still in the oven. Our restaurants are open to you in the meantime.</p>
      <a
        class="ov-primary-btn"
        [routerLink]="locations"
        [queryParams]="{ switchTo: 'pickup' }"
        fragment="menu"
        >See Locations</a
      >
    </app-empty-state>
  `,
})
export class PlaceholderPageComponent {
  protected readonly locations = pageSlug('locations');
  /**
   * Read once, when the component is created, so the route has to carry a `title` in its data. The
   * type doesn't check this: without it the value would be undefined.
   */
  protected readonly title: string = inject(ActivatedRoute).snapshot.data['title'];

  constructor() {
    // Fields are set before the constructor's body runs, so the title is already there.
    inject(PageService).initialization(this.title, '');
  }
}
