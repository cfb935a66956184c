import { Component, inject } from '@angular/core';
import { FeaturesFilterPipe } from '@app/core/pipes/page.pipes';
import { AppStore } from '@app/actions/app-store';
import { FeaturedContainerComponent } from './featured-container.component';

/** The brand's current deals. */
@Component({
  selector: 'app-home-deals',
  imports: [FeaturedContainerComponent, FeaturesFilterPipe],
  template: `<app-featured-container [items]="features() | featuresFilter: 'deals'" />`,
})
export class HomeDealsComponent {
  protected readonly features = inject(AppStore).selectSignal(({ app }) => app.features);
}
