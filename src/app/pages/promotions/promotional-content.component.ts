/*
 * Finds the promotion for one place in the store's content, cleans its text, and shows it with a
 * picture for wide and one for narrow screens. The text is drawn inside the blocks of the
 * pictures, so a promotion without any picture shows nothing at all. Clicks are caught on the host
 * element, since links that arrive as HTML can't have Angular listeners of their own.
 */
import { Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { UtilityService } from '@app/core/utility/utility.service';
import { PromotionalContent } from '@app/records/cms/promotional-content';
import { AppStore } from '@app/actions/app-store';
import { cleanWithStyles } from './clean-with-styles';

/**
 * Apart from 'category', these values are parts of field names in PromotionalContent. A new one
 * needs its three fields there, or a branch of its own in promotionOf.
 */
export type PromoSection = 'cart' | 'upsell' | 'confirm' | 'category' | 'menu' | 'giftcard';

/**
 * The brand's promotion for one place in the app: a picture with a text on it, or the text alone if the picture
 * can't be loaded.
 */
@Component({
  selector: 'app-promotional-content',
  template: `
    @if (promotion(); as promotion) {
      @if (promotion.image; as image) {
        <div class="wide d-none d-md-grid">
          <img #picture [src]="image.data.full_url" alt="promotional image" (error)="picture.hidden = true" />
          <div class="text" [innerHTML]="promotion.text"></div>
        </div>
      }
      @if (promotion.mobileImage ?? promotion.image; as image) {
        <div class="d-md-none">
          <img
            #picture
            [class.mobile]="image.data.full_url !== promotion.image?.data?.full_url"
            [src]="image.data.full_url"
            [alt]="promotion.mobileImage ? 'mobile promotional image' : 'promotional image'"
            (error)="picture.hidden = true"
          />
          <div class="text" [innerHTML]="promotion.text"></div>
        </div>
      }
    }
  `,
  styleUrl: './promotional-content.component.scss',
  host: { '(click)': 'onAnchorClick($event)' },
})
export class PromotionalContentComponent {
  readonly promoSection = input.required<PromoSection>();

  private readonly utility = inject(UtilityService);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly content = inject(AppStore).selectSignal(({ app }) => app.promotionalContent);
  /**
   * Being computed, the text is parsed and cleaned again only when the content or the place
   * changes, not on each check of the view.
   */
  protected readonly promotion = computed(() => {
    const content = this.content();
    if (!content) return null;
    const { text, ...images } = promotionOf(content, this.promoSection());
    // Bound as a plain string, the text would lose its inline styles to Angular's own cleaning.
    return { ...images, text: cleanWithStyles(text, this.sanitizer) };
  });

  /** Links in the text open within the app. */
  protected onAnchorClick(event: Event): void {
    // The click may land on an element within the link, so the search goes upwards. getAttribute
    // gives the address as written, such as '/catering', while the href property would give it
    // with the origin in front.
    const link = (event.target as Element).closest('a')?.getAttribute('href');
    if (!link) return;
    // Otherwise the browser would follow the link as well and leave the running app.
    event.preventDefault();
    this.utility.handleDynamicLink(link);
  }
}

/**
 * Only 'category' has field names of another pattern. For 'menu' the names come out as
 * menu_promotion_background, menu_promotion_background_mobile and menu_promotion_text.
 */
function promotionOf(content: PromotionalContent, section: PromoSection) {
  if (section === 'category') {
    return {
      image: content.category_card_background,
      mobileImage: content.category_card_background_mobile,
      text: content.category_card_promotion,
    };
  }
  return {
    image: content[`${section}_promotion_background`],
    mobileImage: content[`${section}_promotion_background_mobile`],
    text: content[`${section}_promotion_text`],
  };
}
