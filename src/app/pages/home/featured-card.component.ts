import { Component, input } from '@angular/core';
import { ContentLinkDirective } from '@app/core/ui/content-link.directive';
import { Feature } from '@app/records/cms/feature';

/** A deal, a recommendation or a piece of news. */
@Component({
  selector: 'app-featured-card',
  imports: [ContentLinkDirective],
  template: `
    @let feature = item();
    @if (feature.image?.data?.full_url; as picture) {
      <img [src]="picture" [alt]="feature.main_heading ?? ''" loading="lazy" />
    }
    @if (feature.price_heading; as text) {
      <p class="price">{{ text }}</p>
    }
    @if (feature.top_divider) {
      <hr />
    }
    @if (feature.main_heading; as text) {
      <h2>{{ text }}</h2>
    }
    @if (feature.bottom_divider) {
      <hr />
    }
    @if (feature.subheading; as text) {
      <p>{{ text }}</p>
    }
    @if (feature.body; as text) {
      <p class="body">{{ text }}</p>
    }
    @if (feature.disclaimer_text; as text) {
      <small>{{ text }}</small>
    }
    @if (feature.button_text && feature.button_link; as link) {
      <a class="ov-primary-btn" [appContentLink]="link">{{ feature.button_text }}</a>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      height: 100%;
      max-height: 48rem;
      text-align: center;
    }

    img {
      flex: 0 1 auto;
      width: 100%;
      min-height: 0;
      margin-bottom: var(--ov-space-2);
      border-radius: var(--ov-radius);
      object-fit: contain;
    }

    .price {
      color: var(--ov-accent-text);
      font-family: var(--ov-header-font);
      font-size: min(2rem, 10vw);
      font-weight: 700;
      line-height: 1.2;
    }

    h2 {
      margin: 0;
      font-family: var(--ov-header-font);
    }

    p {
      margin: 0;
    }

    hr {
      width: 32px;
      margin-block: 1rem;
      border: 0;
      border-top: 1px solid #000;
      opacity: 1;
    }

    .body {
      font-size: 1.25rem;
    }

    small {
      color: var(--ov-text-soft);
    }

    a {
      min-width: 200px;
      margin-top: var(--ov-space-2);
    }
  `,
  host: { class: 'ov-plain-text' },
})
export class FeaturedCardComponent {
  readonly item = input.required<Feature>();
}
