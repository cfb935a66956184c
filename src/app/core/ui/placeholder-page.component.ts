import { Component, Input, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';

/** Stands where a page is still to come. Its title is the route's, unless a host gives one. */
@Component({
  selector: 'app-placeholder-page',
  imports: [RouterLink],
  host: { class: 'd-grid' },
  template: `
    <section class="ov-message">
      <i class="bi bi-cup-hot" aria-hidden="true"></i>
      <h1>{{ title }}</h1>
      <p>This page is still in the oven. Our restaurants are open to you in the meantime.</p>
      <a class="ov-primary-btn" routerLink="/locations">See Locations</a>
    </section>
  `,
})
export class PlaceholderPageComponent {
  @Input() title: string = inject(ActivatedRoute).snapshot.data['title'];
}
