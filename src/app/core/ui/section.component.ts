import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';

/**
 * A part of a long page with a heading. An element marked `icon` stands before the heading. One marked `action`, such as
 * a link to more, stands beside it.
 */
@Component({
  selector: 'app-section',
  imports: [NgTemplateOutlet],
  template: `
    <header>
      @if (isPage()) {
        <h1><ng-container [ngTemplateOutlet]="title" /></h1>
      } @else {
        <h2><ng-container [ngTemplateOutlet]="title" /></h2>
      }
      <ng-content select="[action]" />
    </header>
    <ng-content />

    <ng-template #title><ng-content select="[icon]" />{{ heading() }}</ng-template>
  `,
  styles: `
    :host {
      display: block;
      padding-block: var(--ov-space-3);
    }

    :host(.page) {
      padding-top: 0;
    }

    header {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1) var(--ov-space-2);
      align-items: center;
      justify-content: space-between;
      margin-bottom: var(--ov-space-2);
    }

    h1,
    h2 {
      display: flex;
      gap: var(--ov-space-1);
      align-items: center;
    }

    h1 {
      font-size: 1.5rem;
    }
  `,
  host: { '[class.page]': 'isPage()' },
})
export class SectionComponent {
  readonly heading = input.required<string>();
  /** The section is the whole page, so its heading is the page's. */
  readonly isPage = input(false);
}
