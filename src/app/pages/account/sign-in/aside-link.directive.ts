import { Directive, computed, inject, input } from '@angular/core';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { siteAddress } from '@app/core/utility/site-address';

/**
 * `<a [appAsideLink]="terms">` opens a page beside the form in which the link stands, so that nothing typed is lost:
 * in a new tab, and in the phone app over it. There a new tab would start the app anew, or do nothing.
 */
@Directive({
  selector: 'a[appAsideLink]',
  host: { target: '_blank', '[href]': 'address()', '(click)': 'open($event)' },
})
export class AsideLinkDirective {
  /** A page of the brand's web site, or the full address of another one. */
  readonly appAsideLink = input.required<string>();

  private readonly browser = inject(InAppBrowserService);
  private readonly isNative = inject(PlatformService).isNative;
  protected readonly address = computed(() => new URL(this.appAsideLink(), siteAddress()).href);

  protected open(event: Event): void {
    if (!this.isNative) return;
    event.preventDefault();
    this.browser.open(this.address());
  }
}
