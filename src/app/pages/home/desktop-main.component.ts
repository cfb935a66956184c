import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { FooterComponent } from '@app/core/ui/footer.component';
import { BuilderContentComponent } from '@app/pages/brochure/builder-content/builder-content.component';
import { AppStore } from '@app/store/catalogue/app-store';
import { catchError, of } from 'rxjs';
import { BrochureTopicComponent } from './brochure-topic.component';

/** The home page in wide windows. Without a page of the brand's own, its topics stand side by side under a picture. */
@Component({
  selector: 'app-desktop-main',
  imports: [BrochureTopicComponent, BuilderContentComponent, FooterComponent, RouterLink, SanitizeHtmlPipe],
  templateUrl: './desktop-main.component.html',
  styleUrl: './desktop-main.component.scss',
})
export class DesktopMainComponent {
  /** Of the brand's own home page. */
  readonly content = input<string | null>();

  private readonly directus = inject(DirectusService);
  private readonly app = inject(AppStore).selectSignal(({ app }) => app);
  protected readonly picture = computed(() => this.app().theme?.[0]?.background_image?.data.full_url);
  protected readonly showFooter = computed(() => this.app().showFooter);

  private readonly brochureContent = toSignal(
    this.directus.getBrochureContent().pipe(catchError(() => of(null))),
  );
  protected readonly hero = computed(() => this.brochureContent()?.[0]);
  protected readonly brochurePages = toSignal(this.directus.getBrochure().pipe(catchError(() => of(null))));
}
