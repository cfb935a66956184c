import { Component, ElementRef, afterNextRender, computed, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { MetaService } from '@app/core/navigation/meta.service';
import { PageService } from '@app/core/navigation/page.service';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { AppStore } from '@app/actions/app-store';
import { BuilderContentComponent } from '@app/pages/builder-content/builder-content.component';

/** A page that the brand has written itself. */
@Component({
  selector: 'app-custom-page',
  imports: [BuilderContentComponent, RouterLink, SanitizeHtmlPipe],
  templateUrl: './custom-page.component.html',
  styleUrl: './custom-page.component.scss',
})
export class CustomPageComponent {
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly app = inject(AppStore).selectSignal(({ app }) => app);

  // The route's guard makes sure that the page exists.
  protected readonly page = this.app().customPages!.find(({ slug }) => slug === this.route.params['custom'])!;
  protected readonly footer = computed(() => this.app().navbarSettings?.footer);

  constructor() {
    const { title, seo_title, seo_description, seo_keywords } = this.page;
    inject(PageService).initialization(title, '');
    inject(MetaService).manualUpdate({
      title: seo_title || title,
      description: seo_description,
      keywords: seo_keywords,
    });

    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    const { fragment } = this.route;
    afterNextRender(() => {
      if (fragment) nativeElement.querySelector(`#${CSS.escape(fragment)}`)?.scrollIntoView();
    });
  }
}
