import { Component, input } from '@angular/core';

/**
 * A part of a long page with a heading. An element marked `action`, such as a link to more, stands beside the
 * heading.
 */
@Component({
  selector: 'app-section',
  template: `
    <header>
      <h2>{{ heading() }}</h2>
      <ng-content select="[action]" />
    </header>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      padding-block: var(--ov-space-3);
    }

    header {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1) var(--ov-space-2);
      align-items: center;
      justify-content: space-between;
      margin-bottom: var(--ov-space-2);
    }
  `,
})
export class SectionComponent {
  readonly heading = input.required<string>();
}
