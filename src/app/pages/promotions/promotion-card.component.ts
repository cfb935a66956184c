/*
 * Shows a banner's picture as a button that fills its container, and passes the banner's link on
 * when pressed. Without an alt text the button is named "Promotion", since the picture then gives
 * it no name.
 */
import { Component, inject, input } from '@angular/core';
import { UtilityService } from '@app/core/utility/utility.service';
import { Banner } from '@app/records/cms/banner';

/** A picture with a link that the brand has set. */
@Component({
  selector: 'app-promotion-card',
  template: `
    <button
      type="button"
      [attr.aria-label]="alt() ? null : 'Promotion'"
      (click)="navigateTo(banner().image_link)"
    >
      <img [src]="banner().image?.data?.full_url" [alt]="alt()" />
    </button>
  `,
  styles: `
    button,
    img {
      display: block;
      width: 100%;
      height: 100%;
      border-radius: var(--ov-radius);
    }

    img {
      object-fit: cover;
    }

    button {
      padding: 0;
      border: 0;
      background: none;
    }
  `,
})
export class PromotionCardComponent {
  readonly banner = input.required<Banner>();
  /** Describes the picture. */
  readonly alt = input('');

  private readonly utility = inject(UtilityService);

  protected navigateTo(link: string | null): void {
    // A banner whose link is null or empty is still drawn as a button, but pressing it does
    // nothing.
    if (link) this.utility.handleDynamicLink(link);
  }
}
