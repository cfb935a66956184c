/*
 * Turns points and a threshold into a percentage and draws it as an SVG arc. The arc is one dash
 * as long as the circle, and its offset hides the part not yet earned. The template tracks the arc
 * by its percentage, so a new percentage creates a new element and the CSS animation starts over.
 * Changes that leave the percentage alone, such as 250 to 300 points of 100, do not replay it.
 */
import { Component, computed, input } from '@angular/core';

/**
 * A ring that fills with the member's points, each time anew when they change. Its content stands in the
 * middle.
 */
@Component({
  selector: 'app-points-progress-dial',
  template: `
    <svg
      viewBox="0 0 100 100"
      role="img"
      [attr.width]="size()"
      [attr.height]="size()"
      [attr.aria-label]="'Progress: ' + Math.round(percentage()) + '%'"
    >
      <circle class="track" cx="50" cy="50" r="45" />
      @for (share of [percentage()]; track share) {
        @if (share > 0) {
          <circle
            class="arc"
            cx="50"
            cy="50"
            r="45"
            [style.stroke-dashoffset]="circumference * (1 - share / 100)"
          />
        }
      }
    </svg>
    <div class="middle">
      <ng-content>
        <i class="bi bi-award" [style.font-size.px]="size() * 0.35" aria-hidden="true"></i>
      </ng-content>
    </div>
  `,
  styles: `
    $circumference: 282.74;

    :host {
      position: relative;
      display: inline-grid;
      flex: none;
    }

    circle {
      fill: none;
      stroke-width: 10;
    }

    .track {
      stroke: #e6e6e6;
    }

    .arc {
      stroke: var(--ov-accent);
      stroke-dasharray: $circumference $circumference;
      stroke-linecap: round;
      transform: rotate(-90deg);
      transform-origin: center;
      animation: fill 1s ease-in-out 0.2s backwards;
    }

    @keyframes fill {
      from {
        stroke-dashoffset: $circumference;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      .arc {
        animation: none;
      }
    }

    .middle {
      position: absolute;
      inset: 0;
      display: grid;
      place-content: center;
      color: var(--ov-accent-text);
      text-align: center;
    }
  `,
})
export class PointsProgressDialComponent {
  readonly points = input(0);
  readonly pointsThreshold = input(100);
  /** In pixels. */
  readonly size = input(100);

  /**
   * Templates reach only class members, so the global is exposed for rounding the label.
   */
  protected readonly Math = Math;
  /**
   * Belongs to the radius of 45 in the template and to $circumference in the styles. Change all
   * three together, or the arc no longer matches its share.
   */
  protected readonly circumference = 2 * Math.PI * 45;
  /**
   * Capped at 100 so that surplus points do not push the offset below zero. With 30 points of 120
   * it gives 25, and the offset is 282.74 × 0.75, about 212.
   */
  protected readonly percentage = computed(() =>
    Math.min((this.points() / this.pointsThreshold()) * 100, 100),
  );
}
