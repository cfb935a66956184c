import { Component, computed, inject, input } from '@angular/core';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { CarouselComponent } from '@app/core/ui/carousel.component';
import { capitalize } from '@app/core/utility/text';
import { MainSettings } from '@app/records/cms/main-settings';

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
  imports: [CarouselComponent],
  template: `
    <div id="instafeed">
      @if (images().length) {
        <section [class]="isMobile() ? 'container-fluid' : 'container'">
          @if (mainSettings()) {
            <header>
              <h2>Follow {{ title() }} on Instagram</h2>
              <a [href]="profile()" (click)="open($event, profile())">
                <img [src]="profileImage() || '/assets/img/600x600.png'" [alt]="title()" />
                <span>
                  <b>{{ title() }}</b>
                  &#64;{{ images()[0].username }}
                </span>
              </a>
            </header>
          }
          <app-carousel [items]="images()" [hasArrows]="!isMobile()">
            <ng-template let-post>
              <a [href]="post.permalink" (click)="open($event, post.permalink)">
                <img
                  [src]="post.media_type === 'VIDEO' ? post.thumbnail_url : post.media_url"
                  [alt]="post.username"
                  loading="lazy"
                />
              </a>
            </ng-template>
          </app-carousel>
        </section>
      }
    </div>
  `,
  styleUrl: './instafeed.component.scss',
})
export class InstafeedComponent {
  readonly mainSettings = input<MainSettings | null>(null);
  readonly images = input<InstagramPost[]>([]);
  readonly isMobile = input(false);
  /** The address of the brand's profile picture. */
  readonly profileImage = input<string | null>(null);

  private readonly browser = inject(InAppBrowserService);
  protected readonly title = computed(() => capitalize(this.mainSettings()?.title));
  protected readonly profile = computed(() => `https://www.instagram.com/${this.images()[0].username}`);

  protected open(event: Event, address: string): void {
    event.preventDefault();
    this.browser.open(address);
  }
}
