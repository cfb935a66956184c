import { Component } from '@angular/core';

/** Shows how to pay at the counter: the money goes into the till. */
@Component({
  selector: 'app-pay-at-register',
  template: `
    <svg viewBox="0 0 400 400" aria-hidden="true">
      <path class="machine" d="M112 96h28v50h-28z" />
      <rect class="machine" x="62" y="20" width="128" height="84" rx="14" />
      <rect class="display" x="78" y="36" width="96" height="52" rx="6" />
      <path class="price" d="M122 62h32" />
      <path class="machine" d="M92 136h216q14 0 17 14l27 140H48l27-140q3-14 17-14" />
      <path
        class="keys"
        d="M120 174h0m54 0h0m54 0h0m54 0h0m-168 34h0m58 0h0m58 0h0m58 0h0m-180 34h0m62 0h0m62 0h0m62 0h0"
      />
      <rect class="opening" x="40" y="270" width="320" height="104" rx="14" />
      <g class="coin">
        <circle cx="150" cy="286" r="34" />
        <circle class="rim" cx="150" cy="286" r="21" />
      </g>
      <g class="next coin">
        <circle cx="238" cy="286" r="34" />
        <circle class="rim" cx="238" cy="286" r="21" />
      </g>
      <g class="drawer">
        <rect x="32" y="308" width="336" height="80" rx="14" />
        <path class="handle" d="M168 348h64" />
      </g>
    </svg>
  `,
  styleUrl: './payment-picture.scss',
  styles: `
    .price {
      stroke: var(--ov-accent-text);
      stroke-width: 12;
    }

    .opening {
      fill: var(--ion-text-color);
    }

    .coin {
      fill: var(--ion-color-warning);
      animation: fall 4.5s ease-in infinite;
    }

    .next {
      animation-delay: -3.9s;
    }

    .rim {
      stroke: var(--ion-text-color);
      stroke-width: 5;
      opacity: 0.35;
    }

    .drawer {
      fill: var(--ov-accent-text);
      transform-origin: 200px 348px;
      animation: open 4.5s ease-in-out infinite;
    }

    .handle {
      stroke: var(--ov-surface);
      stroke-width: 12;
    }

    @keyframes open {
      0%,
      6%,
      72%,
      100% {
        transform: translateY(-30px) scale(0.92);
      }

      18%,
      58% {
        transform: none;
      }
    }

    @keyframes fall {
      0%,
      16% {
        transform: translate(120px, -200px);
        opacity: 0;
      }

      20% {
        transform: translate(120px, -200px);
        opacity: 1;
      }

      36% {
        transform: translateY(56px);
        opacity: 1;
      }

      37%,
      100% {
        transform: translateY(56px);
        opacity: 0;
      }
    }
  `,
})
export class PayAtRegisterComponent {}
