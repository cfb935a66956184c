/*
 * Draws a titled box around whatever its parent puts inside. Title and badge come in as inputs, an
 * element with the `action` attribute is projected into the header, and the remaining content goes
 * to the body grid. The component holds no state of its own.
 */
import { Component, input } from '@angular/core';

/** A card of the checkout with a title. An element marked `action` stands beside the title. */
@Component({
  selector: 'app-section-frame',
  template: `
    <header>
      <h2>{{ sectionTitle() }}</h2>
      @if (sectionBadge()) {
        <span class="ov-badge">{{ sectionBadge() }}</span>
      }
      <ng-content select="[action]" />
    </header>
    <div class="body"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
    }

    header {
      display: flex;
      flex-wrap: wrap;
      gap: 4px var(--ov-space-1);
      align-items: center;
      justify-content: space-between;
      min-height: 60px;
      padding: 8px var(--ov-space-2);
      border-bottom: var(--ov-border);
      background: var(--ov-surface-soft);
    }

    h2 {
      margin: 0;
      font-size: 1.25rem;

      // What stands at its end needs the rest of the line.
      @media (max-width: 359.98px) {
        font-size: 1rem;
      }
    }

    .body {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      overflow-wrap: break-word;
      gap: var(--ov-space-2);
      padding: var(--ov-space-2);
    }
  `,
  host: { class: 'ov-card' },
})
export class SectionFrameComponent {
  readonly sectionTitle = input.required<string>();
  readonly sectionBadge = input('');
}
