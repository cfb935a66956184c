/*
 * Lays the brand's HTML for category cards over a picture that the parent supplies. The text comes
 * from the store as a signal, so the tile fills in by itself once the content is there.
 */
import { Component, inject, input } from '@angular/core';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { AppStore } from '@app/actions/app-store';

/** The brand's promotion among the tiles of a menu. The class "veiled" darkens its picture. */
@Component({
  selector: 'app-promotion-tile',
  imports: [CssUrlPipe, SanitizeHtmlPipe],
  template: `
    <div
      class="ov-rich-text"
      [style.background-image]="image() | cssUrl"
      [innerHTML]="promotion()?.category_card_promotion | sanitizeHtml"
    ></div>
  `,
  styles: `
    :host,
    div {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      height: 100%;
    }

    div {
      align-content: center;
      min-height: 200px;
      padding: var(--ov-space-1);
      border-radius: var(--ov-radius);
      background: center / cover no-repeat;
      text-align: center;
    }

    // The brand's text can have a box of its own, with a padding.
    div ::ng-deep > :only-child {
      > :first-child {
        margin-top: 0;
      }

      > :last-child {
        margin-bottom: 0;
      }
    }

    :host(.veiled) div {
      box-shadow: inset 0 0 0 100vmax rgb(0 0 0 / 30%);
    }
  `,
})
export class PromotionTileComponent {
  /**
   * Becomes the background of the same element that holds the text, so the picture needs no
   * element of its own and the text is centred on it.
   */
  readonly image = input.required<string>();

  /**
   * May be empty, which is why the template reads it with "?.". The tile then shows its picture
   * without a text.
   */
  protected readonly promotion = inject(AppStore).selectSignal(({ app }) => app.promotionalContent);
}
