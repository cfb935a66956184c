/*
 * Puts the promotions side by side in a strip that scrolls natively and snaps to one card at a
 * time. The scroll position is the single source of truth: swipes and dots both move the strip,
 * and its scroll event then updates `current`, which marks the active dot.
 */
import { Component, input, signal } from '@angular/core';
import { PromotionCardComponent } from '@app/pages/promotions/promotion-card.component';
import { VisibleBanner } from './visible-banners';

/** One promotion at a time. Guests swipe to the next one, or choose its dot. */
@Component({
  selector: 'app-promotion-slider',
  imports: [PromotionCardComponent],
  template: `
    <div #strip class="strip" (scroll)="current.set(round(strip.scrollLeft / strip.clientWidth))">
      @for (banner of banners(); track banner.index) {
        <app-promotion-card [banner]="banner" />
      }
    </div>
    @if (hasDots()) {
      <div class="dots">
        @for (banner of banners(); track banner.index) {
          <button
            type="button"
            [attr.aria-label]="'Promotion ' + ($index + 1)"
            [attr.aria-current]="$index === current() || null"
            (click)="strip.scrollTo({ left: $index * strip.clientWidth, behavior: 'smooth' })"
          ></button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    .strip {
      display: flex;
      overflow-x: auto;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }

    app-promotion-card {
      flex: 0 0 100%;
      scroll-snap-align: start;
      scroll-snap-stop: always;
    }

    .dots {
      display: flex;
      justify-content: center;
    }

    .dots button {
      width: 32px;
      height: 32px;
      border: 0;
      background: none;

      &::before {
        display: block;
        width: 8px;
        height: 8px;
        margin: auto;
        border-radius: 50%;
        background: var(--ov-accent);
        opacity: 0.35;
        content: '';
      }

      &[aria-current]::before {
        opacity: 1;
      }
    }
  `,
})
export class PromotionSliderComponent {
  readonly banners = input.required<VisibleBanner[]>();
  /**
   * Off by default. Without dots the strip can still be swiped.
   */
  readonly hasDots = input(false);

  /**
   * Written by the scroll handler alone, not by a dot's click. On a strip 400 pixels wide, a
   * scroll position of 620 gives round(1.55), which is slide 2, counted from 0.
   */
  protected readonly current = signal(0);
  /**
   * Templates reach only members of their component, so the global function needs a field.
   */
  protected readonly round = Math.round;
}
