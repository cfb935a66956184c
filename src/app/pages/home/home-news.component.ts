import { Component, inject } from '@angular/core';
import { FeaturesFilterPipe } from '@app/core/pipes/page.pipes';
import { AppStore } from '@app/actions/app-store';
import { FeaturedContainerComponent } from './featured-container.component';

/** The brand's news. */
@Component({
  selector: 'app-home-news',
  imports: [FeaturedContainerComponent, FeaturesFilterPipe],
  template: `<app-featured-container [items]="features() | featuresFilter: 'news'" />`,
})
export class HomeNewsComponent {
  protected readonly features = inject(AppStore).selectSignal(({ app }) => app.features);
}
