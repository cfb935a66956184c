import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { PlaceholderPageComponent } from '@app/core/ui/placeholder-page.component';
import { AppStore } from '@app/store/catalogue/app-store';

/** A page that the brand wrote itself. */
@Component({
  selector: 'app-custom-page',
  imports: [PlaceholderPageComponent],
  host: { class: 'd-grid' },
  template: `<app-placeholder-page [title]="page?.title ?? ''" />`,
})
export class CustomPageComponent {
  private readonly slug = inject(ActivatedRoute).snapshot.params['custom'];
  // The route's guard lets only pages through that are there.
  protected readonly page = inject(AppStore).snapshot.app.customPages?.find(({ slug }) => slug === this.slug);
}
