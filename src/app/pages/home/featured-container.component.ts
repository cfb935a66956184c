import { Component, input } from '@angular/core';
import { Feature } from '@app/integrations/records/cms/feature';

/** Shows cards that the brand has written, side by side. */
@Component({
  selector: 'app-featured-container',
  template: `
    @if (items().length) {
      <section class="container d-flex flex-wrap gap-3 py-4">
        @for (feature of items(); track $index) {
          <article class="ov-card p-3">
            <h2>{{ feature.main_heading }}</h2>
            <p class="m-0">{{ feature.body }}</p>
          </article>
        }
      </section>
    }
  `,
})
export class FeaturedContainerComponent {
  readonly items = input.required<Feature[]>();
}
