/*
 * Draws a page as a button with its title, an optional icon and the brand's background image. The
 * tile never follows the page's link itself: it reports a click, and the parent decides where that
 * leads.
 */
import { Component, input, output } from '@angular/core';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { Branding } from '@app/records/cms/branding';
import { CustomPage } from '@app/records/cms/custom-page';

/** What a tile needs of a page, so that pages of the app can have one, too. */
export type Tile = Pick<CustomPage, 'title' | 'icon' | 'cta_link'>;

/**
 * Without a background image the style binding is null, which removes the inline style, so the
 * surface colour from the stylesheet shows.
 */
@Component({
  selector: 'app-more-tile',
  imports: [CssUrlPipe],
  template: `
    @let background = branding().default_more_tile_background_image?.data?.full_url;
    <button
      type="button"
      [style.background-image]="background ? (background | cssUrl) : null"
      (click)="tileClick.emit()"
    >
      @if (customPage().icon) {
        <i class="bi bi-{{ customPage().icon }}" aria-hidden="true"></i>
      }
      <b>{{ customPage().title }}</b>
    </button>
  `,
  styles: `
    :host {
      display: grid;
    }

    button {
      display: flex;
      flex-direction: column;
      gap: var(--ov-space-1);
      align-items: center;
      min-width: 0;
      min-height: 128px;
      padding: var(--ov-space-3) var(--ov-space-2);
      border: 1px solid var(--ov-accent);
      border-radius: var(--ov-radius);
      background: var(--ov-surface) top center / cover no-repeat;
      color: var(--ov-accent-text);
      transition: box-shadow 0.2s;

      &:hover {
        box-shadow: var(--ov-shadow);
      }
    }

    i {
      font-size: 2rem;
    }

    b {
      max-width: 100%;
      line-height: 1.2;
      overflow-wrap: anywhere;
    }
  `,
})
export class MoreTileComponent {
  readonly customPage = input.required<Tile>();
  /**
   * The branding must be given, but its image may be missing at any level, hence the optional
   * chain in the template.
   */
  readonly branding = input.required<Branding>();
  /**
   * Carries no value, since the parent knows which page it gave to this tile.
   */
  readonly tileClick = output<void>();
}
