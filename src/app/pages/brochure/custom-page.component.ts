import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { PlatformService } from '@app/core/platform/platform.service';
import { AddressedPlaceDirective } from '@app/core/ui/addressed-place.directive';
import { ContentLinkDirective } from '@app/core/ui/content-link.directive';
import { AppStore } from '@app/actions/app-store';
import { BuilderContentComponent } from '@app/pages/builder-content/builder-content.component';

/** A page that the brand has written itself. */
@Component({
  selector: 'app-custom-page',
  imports: [BuilderContentComponent, ContentLinkDirective, SanitizeHtmlPipe],
  templateUrl: './custom-page.component.html',
  styleUrl: './custom-page.component.scss',
  hostDirectives: [AddressedPlaceDirective],
})
export class CustomPageComponent {
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly app = inject(AppStore).selectSignal(({ app }) => app);
  protected readonly mode = inject(ModeService);

  // The route's guard makes sure that the page exists.
  protected readonly page = this.app().customPages!.find(({ slug }) => slug === this.route.params['custom'])!;
  /** Then the title needs the colour of other text, since its own is made for the picture. */
  protected readonly isPictureLost = signal(false);
  protected readonly footer = computed(() => this.app().navbarSettings?.footer);

  constructor() {
    const { title, seo_title, seo_description, seo_keywords, status } = this.page;
    const isUnderMore =
      inject(PlatformService).isNative && this.app().mainSettings?.mobile_app_layout === 'improved';
    const page = inject(PageService);
    page.initialization(title, isUnderMore ? pageSlug('more') : '');
    page.describe(seo_title || title, {
      description: seo_description,
      keywords: seo_keywords,
      // A draft can be opened for a preview, but not be found.
      isHidden: status === 'draft',
    });
  }
}
