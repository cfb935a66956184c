import { Component, inject } from '@angular/core';
import { FeaturesFilterPipe } from '@app/core/pipes/page.pipes';
import { AppStore } from '@app/actions/app-store';
import { FeaturedContainerComponent } from './featured-container.component';

/** The brand's featured cards. */
@Component({
  selector: 'app-home-featured',
  imports: [FeaturedContainerComponent, FeaturesFilterPipe],
  template: `<app-featured-container [items]="features() | featuresFilter: 'featured'" />`,
})
export class HomeFeaturedComponent {
  protected readonly features = inject(AppStore).selectSignal(({ app }) => app.features);
}
