/*
 * Shows a title and a description in one of two forms. The suggestions get a heading and, outside
 * kiosks, a button to go on; a category gets its banner or, failing that, a heading. The texts
 * come from the parent, but the banner comes from the category selected in the store.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { AppStore } from '@app/actions/app-store';

/** The heading of a category or of the suggestions before the checkout. */
@Component({
  selector: 'app-menu-header',
  template: `
    @if (isUpsellPage()) {
      <h1>{{ title() || 'Loading Menu...' }}</h1>
      @if (mode.mode !== 'kiosk') {
        <button type="button" class="ov-secondary-btn" (click)="continueClick.emit()">
          Continue to Checkout
        </button>
      }
    } @else {
      @let banner = title() && category()?.show_category_banner && category()?.standardImageURL;
      @if (banner && banner !== lostBanner()) {
        <img [src]="banner" [alt]="title()" (error)="lostBanner.set(banner)" />
      } @else {
        <h1 [class.h2]="mode.mode === 'kiosk'">{{ title() || 'Loading Menu...' }}</h1>
      }
    }
    @if (description()) {
      <p>{{ description() }}</p>
    } @else if (!title() && !isUpsellPage()) {
      <p class="ov-skeleton" aria-hidden="true"></p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1) var(--ov-space-2);
      align-items: center;
      justify-content: space-between;
    }

    h1 {
      min-width: 0;
      overflow-wrap: break-word;
    }

    img {
      width: 100%;
      border-radius: var(--ov-radius);
    }

    p {
      width: 100%;
      color: var(--ov-text-soft);
    }

    // Keeps the room of a description, so that the products don't move when it comes.
    .ov-skeleton {
      height: 1lh;

      @media (max-width: 575px) {
        height: 2lh;
      }
    }
  `,
})
export class MenuHeaderComponent {
  /**
   * Empty means not loaded yet: it brings up "Loading Menu..." and holds back the banner, whose
   * alternative text it is.
   */
  readonly title = input('');
  readonly description = input<string | null>();
  readonly isUpsellPage = input(false);
  readonly isLoading = input(false);

  /**
   * Fires only for the suggestions, where the one button is.
   */
  readonly continueClick = output<void>();

  protected readonly mode = inject(ModeService);
  /**
   * Another category brings another banner address, which no longer equals the lost one, so a
   * banner is tried again after one has failed.
   */
  protected readonly category = inject(AppStore).selectSignal(({ menu }) => menu.selectedCategory);
  /** The address of a picture that couldn't be loaded. The name stands in its place. */
  protected readonly lostBanner = signal('');
}
