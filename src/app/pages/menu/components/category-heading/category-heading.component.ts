/*
 * Shows a category's name, number of products and description, and holds the invisible target for
 * jumps. That target has a tabindex of -1, so that a script can focus it while the Tab key passes
 * it by.
 */
import { Component, input } from '@angular/core';
import { Category, categorySlug } from '@app/records/menu';

/**
 * The heading above a category's products, to which the jump bar leads. Projected content stands beside their
 * number.
 */
@Component({
  selector: 'app-category-heading',
  template: `
    <span class="anchor" tabindex="-1" [id]="slugOf(category())"></span>
    <h2 class="header-font">{{ category().name }}</h2>
    <p class="count">({{ category().products.length }} Products) <ng-content /></p>
    @if (category().description) {
      <p>{{ category().description }}</p>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      padding-block: var(--ov-space-3) var(--ov-space-2);
    }

    // The bar covers as much of the page.
    .anchor {
      position: absolute;
      top: -48px;
    }

    .count {
      padding-block: var(--ov-space-1);
      font-size: 0.875rem;
    }

    p {
      color: var(--ov-text-soft);
    }
  `,
})
export class CategoryHeadingComponent {
  readonly category = input.required<Category>();

  /**
   * The ID must come from the same function that the jump bar uses to look up the section.
   * Otherwise its tabs find nothing to scroll to.
   */
  protected readonly slugOf = categorySlug;
}
