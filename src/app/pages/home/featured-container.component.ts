import { Component, inject, input } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { CarouselComponent } from '@app/core/ui/carousel.component';
import { Feature } from '@app/records/cms/feature';
import { FeaturedCardComponent } from './featured-card.component';

/** Shows cards that the brand has written: one at a time on phones, else three. */
@Component({
  selector: 'app-featured-container',
  imports: [CarouselComponent, FeaturedCardComponent],
  template: `
    @if (items().length) {
      <section class="container">
        <app-carousel
          [class.single]="mobile.isMobile"
          [items]="items()"
          [hasArrows]="items().length > 3"
          [hasDots]="true"
        >
          <ng-template let-feature>
            <app-featured-card [item]="feature" />
          </ng-template>
        </app-carousel>
      </section>
    }
  `,
  styles: `
    section {
      padding-block: 4rem;
    }

    app-carousel {
      --cell-width: calc((100% - 2 * 32px) / 3);
      --cell-gap: 32px;

      &.single {
        --cell-width: 100%;
      }
    }
  `,
})
export class FeaturedContainerComponent {
  readonly items = input.required<Feature[]>();

  protected readonly mobile = inject(MobileService);
}
