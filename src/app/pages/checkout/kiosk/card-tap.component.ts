import { Component } from '@angular/core';

/** Shows how to pay by card: it is held against the reader until that has read it. */
@Component({
  selector: 'app-card-tap',
  template: `
    <svg viewBox="0 0 400 400" aria-hidden="true">
      <path class="wave" d="M72 98a112 112 0 0 0 0 92M328 98a112 112 0 0 1 0 92" />
      <path class="far wave" d="M42 80a156 156 0 0 0 0 128M358 80a156 156 0 0 1 0 128" />
      <rect class="machine" x="122" y="146" width="156" height="246" rx="24" />
      <rect class="display" x="140" y="212" width="120" height="60" rx="8" />
      <path class="bar" d="M162 242h76" />
      <path class="progress bar" pathLength="1" d="M162 242h76" />
      <path class="keys" d="M156 302h0m44 0h0m44 0h0m-88 30h0m44 0h0m44 0h0m-88 30h0m44 0h0m44 0h0" />
      <g class="card">
        <rect x="104" y="84" width="192" height="118" rx="14" />
        <path class="stripe" d="M104 116h192" />
        <rect class="chip" x="124" y="142" width="36" height="27" rx="6" />
        <path class="number" d="M216 176h56" />
      </g>
    </svg>
  `,
  styleUrl: './payment-picture.scss',
  styles: `
    .card,
    .wave,
    .progress {
      animation: 4.5s ease-in-out infinite;
    }

    .card {
      fill: var(--ov-accent-text);
      transform-origin: 200px 143px;
      animation-name: tap;
    }

    .stripe {
      stroke: var(--ion-text-color);
      stroke-width: 22;
      stroke-linecap: butt;
      opacity: 0.5;
    }

    .chip {
      fill: var(--ion-color-warning);
    }

    .number {
      stroke: var(--ov-surface);
      stroke-width: 8;
      opacity: 0.8;
    }

    .wave {
      stroke: var(--ov-accent-text);
      stroke-width: 10;
      animation-name: spread;
    }

    .far {
      animation-delay: -4.2s;
    }

    .bar {
      stroke: var(--ov-border-color);
      stroke-width: 12;
    }

    .progress {
      stroke: var(--ov-accent-text);
      stroke-dasharray: 1;
      animation-name: read;
    }

    @keyframes tap {
      0%,
      6%,
      82%,
      100% {
        transform: translate(72px, -56px) rotate(12deg);
      }

      24%,
      30%,
      64% {
        transform: none;
      }

      27% {
        transform: translateY(5px);
      }
    }

    @keyframes spread {
      0%,
      26%,
      64%,
      100% {
        opacity: 0;
      }

      32%,
      58% {
        opacity: 1;
      }
    }

    @keyframes read {
      0%,
      30% {
        stroke-dashoffset: 1;
        opacity: 0;
      }

      31% {
        opacity: 1;
      }

      58%,
      88% {
        stroke-dashoffset: 0;
        opacity: 1;
      }

      94%,
      100% {
        stroke-dashoffset: 0;
        opacity: 0;
      }
    }
  `,
})
export class CardTapComponent {}
