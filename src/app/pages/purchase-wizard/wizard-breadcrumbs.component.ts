/*
 * Shows the title of the current section as a heading and the titles of all sections as a list, in
 * which the current one is bold and marked for screen readers. It keeps no state: both inputs come
 * from the parent, and the template follows them.
 */
import { Component, input } from '@angular/core';
import { WizardSection } from './wizard';

/** Shows how far the guest has come. Nobody can go back with it. */
@Component({
  selector: 'app-wizard-breadcrumbs',
  template: `
    <h1>{{ sections()[current()]?.title }}</h1>
    <ol aria-label="Steps">
      @for (section of sections(); track $index) {
        <li [attr.aria-current]="$index === current() ? 'page' : null">{{ section.title }}</li>
      }
    </ol>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 4px var(--ov-space-3);
      align-items: baseline;
      justify-content: space-between;
      padding-block: var(--ov-space-2);
      background: var(--ion-background-color);
    }

    h1 {
      font-size: 1.5rem;
    }

    ol {
      display: flex;
      flex-wrap: wrap;
      margin: 0;
      padding: 0;
      color: var(--ov-text-soft);
      font-size: 0.875rem;
      list-style: none;
    }

    li:not(:last-child)::after {
      padding-inline: var(--ov-space-1);
      content: '›' / '';
    }

    [aria-current] {
      color: var(--ion-text-color);
      font-weight: 700;
    }
  `,
})
export class WizardBreadcrumbsComponent {
  readonly sections = input.required<WizardSection[]>();
  /**
   * Index into the sections, from 0: with three sections, 1 shows the second title. Outside the
   * list the heading stays empty and no item is marked.
   */
  readonly current = input.required<number>();
}
