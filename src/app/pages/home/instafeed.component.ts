import { Component, input } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { MainSettings } from '@app/integrations/records/cms/main-settings';

/** A post as Instagram's API sends it. */
interface InstagramPost {
  media_type: string;
  media_url: string;
  /** Only videos have this. */
  thumbnail_url?: string;
  permalink: string;
  username: string;
}

/** The brand's latest pictures from Instagram. */
@Component({
  selector: 'app-instafeed',
  imports: [SectionComponent],
  template: `
    @if (images().length) {
      <app-section class="container" heading="Follow {{ mainSettings()?.title }} on Instagram">
        <div class="d-flex gap-2 overflow-auto">
          @for (post of images(); track post.permalink) {
            <a [href]="post.permalink" target="_blank" rel="noopener">
              <img [src]="post.thumbnail_url ?? post.media_url" [alt]="post.username" height="250" />
            </a>
          }
        </div>
      </app-section>
    }
  `,
})
export class InstafeedComponent {
  readonly mainSettings = input<MainSettings | null>(null);
  readonly images = input<InstagramPost[]>([]);
  readonly isMobile = input(false);
  /** The address of the brand's profile picture. */
  readonly profileImage = input<string | null>(null);
}
