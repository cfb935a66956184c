import { Component } from '@angular/core';

/** Covers the checkout while the order is being placed, so that the guest can't change anything. */
@Component({
  selector: 'app-order-submission-modal',
  template: `
    <svg viewBox="0 0 120 80" aria-hidden="true">
      <rect class="card" x="10" y="10" width="100" height="60" rx="8" />
      <path class="stripe" d="M10 28h100" />
      <path class="line" d="M22 52h28" />
    </svg>
    <h2 id="dialog-title" role="status" tabindex="0">Placing your order</h2>
    <p>Please stay on this page.</p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding: var(--ov-space-4) var(--ov-space-3);
      text-align: center;
    }

    svg {
      width: 120px;
      margin-bottom: var(--ov-space-2);
      fill: none;
      stroke: var(--ov-accent-text);
      stroke-width: 4;
      stroke-linecap: round;
    }

    .stripe {
      stroke-width: 10;
      stroke-linecap: butt;
    }

    .line {
      stroke-dasharray: 28;
      animation: write 1.2s ease-in-out infinite alternate;
    }

    @keyframes write {
      from {
        stroke-dashoffset: 28;
      }
    }

    h2 {
      margin: 0;
      font-size: 1.25rem;
    }

    p {
      margin: 0;
      color: var(--ov-text-soft);
    }
  `,
})
export class OrderSubmissionModalComponent {}
