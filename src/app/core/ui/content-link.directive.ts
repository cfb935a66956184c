import { Directive, computed, inject, input } from '@angular/core';
import { outsideAddress } from '@app/core/utility/internal-link';
import { UtilityService } from '@app/core/utility/utility.service';

/**
 * `<a [appContentLink]="card.button_link">` leads where the brand's content says. Pages of the app are named
 * from its root, with or without a slash in front.
 */
@Directive({
  selector: 'a[appContentLink]',
  host: { '[href]': 'address()', '(click)': 'follow($event)' },
})
export class ContentLinkDirective {
  readonly appContentLink = input.required<string>();

  private readonly utility = inject(UtilityService);
  protected readonly address = computed(() => {
    const link = this.appContentLink().trim();
    return outsideAddress(link) ?? `/${link.replace(/^\/+/, '')}`;
  });

  protected follow(event: MouseEvent): void {
    // The guest wants a new tab or window.
    if (event.ctrlKey || event.metaKey || event.shiftKey) return;
    event.preventDefault();
    this.utility.handleDynamicLink(this.appContentLink());
  }
}
