import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { ContentLinkDirective } from '@app/core/ui/content-link.directive';
import { AppStore } from '@app/actions/app-store';
import { catchError, of } from 'rxjs';
import { BrochureTopicComponent } from './brochure-topic.component';

/** A picture with the brand's greeting, and its topics side by side below. */
@Component({
  selector: 'app-brochure',
  imports: [BrochureTopicComponent, ContentLinkDirective, SanitizeHtmlPipe],
  templateUrl: './brochure.component.html',
  styleUrl: './brochure.component.scss',
})
export class BrochureComponent {
  private readonly directus = inject(DirectusService);
  protected readonly picture = inject(AppStore).selectSignal(
    ({ app }) => app.theme?.[0]?.background_image?.data.full_url,
  );
  private readonly brochureContent = toSignal(
    this.directus.getBrochureContent().pipe(catchError(() => of(null))),
  );
  protected readonly hero = computed(() => this.brochureContent()?.[0]);
  protected readonly brochurePages = toSignal(this.directus.getBrochure().pipe(catchError(() => of(null))));
  /** Everything has been read, or couldn't be. */
  readonly isComplete = computed(
    () => this.brochureContent() !== undefined && this.brochurePages() !== undefined,
  );
}
