import { Component, inject, input } from '@angular/core';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { AppStore } from '@app/store/catalogue/app-store';

/** The brand's promotion among the tiles of a menu. */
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
      height: 100%;
    }

    div {
      align-content: center;
      min-height: 200px;
      padding: var(--ov-space-2);
      border-radius: var(--ov-radius);
      background: center / cover no-repeat;
      text-align: center;
    }
  `,
})
export class PromotionTileComponent {
  readonly image = input.required<string>();

  protected readonly promotion = inject(AppStore).selectSignal(({ app }) => app.promotionalContent);
}
