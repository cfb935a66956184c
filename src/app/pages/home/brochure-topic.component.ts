import { Component, input } from '@angular/core';
import { cssUrl } from '@app/core/theme/style';
import { ContentLinkDirective } from '@app/core/ui/content-link.directive';
import { BrochurePage } from '@app/records/cms/brochure-page';

/** One topic about the brand, with a link to more. */
@Component({
  selector: 'app-brochure-topic',
  imports: [ContentLinkDirective],
  template: `
    <p class="eyebrow" [style.color]="topic().body_text_color">{{ topic().eyebrow_text }}</p>
    <h2 [style.color]="topic().heading_color">{{ topic().topic_heading }}</h2>
    <p [style.color]="topic().body_text_color">{{ topic().topic_body }}</p>
    @if (!topic().use_image_as_background && topic().topic_image; as picture) {
      <img [src]="picture.data.full_url" alt="food image" loading="lazy" />
    }
    @if (topic().topic_cta_button_text; as text) {
      <a
        class="ov-primary-btn"
        [appContentLink]="topic().topic_cta_button_link ?? '/'"
        [style.--bs-btn-bg]="topic().topic_cta_button_color"
        [style.--bs-btn-color]="topic().topic_cta_text_color"
        [style.--bs-btn-hover-bg]="topic().topic_cta_button_hover_state"
        [style.--bs-btn-hover-color]="topic().topic_cta_text_hover_state"
      >
        {{ text }}
      </a>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--ov-space-2);
      align-items: center;
      justify-content: center;
      padding: var(--ov-space-6) var(--ov-space-4);
      background-position: center;
      background-size: cover;
      text-align: center;
    }

    p {
      max-width: 46ch;
      margin: 0;
      text-wrap: balance;
    }

    .eyebrow {
      font-weight: 600;

      &:empty {
        display: none;
      }
    }

    img {
      width: min(100%, 420px);
      aspect-ratio: 4 / 3;
      border-radius: var(--ov-radius);
      object-fit: cover;
    }

    a {
      border-color: transparent;
    }
  `,
  host: {
    class: 'ov-plain-text',
    '[style.background-color]': 'topic().use_image_as_background ? null : topic().topic_background_color',
    '[style.background-image]': 'background',
  },
})
export class BrochureTopicComponent {
  readonly topic = input.required<BrochurePage>();

  protected get background(): string | null {
    const { use_image_as_background, topic_image } = this.topic();
    return use_image_as_background && topic_image ? cssUrl(topic_image.data.full_url) : null;
  }
}
