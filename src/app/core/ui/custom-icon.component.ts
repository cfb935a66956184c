/*
 * Draws the brand's picture if there is one for the key, else the icon font's class, else the
 * bundled favicon. Until the store has icons it draws nothing, not even the fallback.
 */
import { Component, inject, input } from '@angular/core';
import { CustomIcons } from '@app/records/cms/custom-icons';
import { AppStore } from '@app/actions/app-store';

/** An icon that the brand can replace with its own picture. */
@Component({
  selector: 'app-custom-icon',
  template: `
    @if (icons(); as icons) {
      @let key = customIconKey();
      @if (key && icons[key]?.data; as file) {
        <img [src]="file.full_url" [alt]="altText()" [style]="square" />
      } @else if (default()) {
        <i
          class="bi {{ default() }}"
          [style.font-size.px]="size()"
          [style.color]="color()"
          aria-hidden="true"
        ></i>
      } @else {
        <img src="/assets/icon/favicon.svg" alt="Orvanta Icon" [style]="square" />
      }
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }

    img {
      object-fit: contain;
    }
  `,
})
export class CustomIconComponent {
  /**
   * With null the brand's pictures are never looked up.
   */
  readonly customIconKey = input<keyof CustomIcons | null>(null);
  /** In pixels. */
  readonly size = input(24);
  /**
   * Used for the brand's picture only, as the font's icon is hidden from screen readers.
   */
  readonly altText = input('');
  /** The icon font's class, such as "bi-person", if the brand has no picture. */
  readonly default = input('');
  /**
   * Colours the font's icon only.
   */
  readonly color = input('');

  protected readonly icons = inject(AppStore).selectSignal(({ app }) => app.customIcons);

  /**
   * The minimum sizes keep the picture from being squeezed, since the host lays it out as a flex
   * item.
   */
  protected get square() {
    const side = `${this.size()}px`;
    return { width: side, height: side, minWidth: side, minHeight: side };
  }
}
