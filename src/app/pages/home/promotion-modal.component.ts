/*
 * Shows a brand's promotion in a dialog and leads on to its link. The template leaves out the
 * parts that have no text and finds replacements for a missing heading or button text. The button
 * and, on phones, the click handler of the host both end in `follow`, which closes the modal
 * before it hands on the link.
 */
import { Component, ViewEncapsulation, inject, input } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { UtilityService } from '@app/core/utility/utility.service';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/**
 * The template tests these values for truth, so null, undefined and an empty string all count as
 * absent.
 */
type Text = string | null | undefined;

/** The brand's pop-up. On phones a tap anywhere in it follows its link. */
@Component({
  selector: 'app-promotion-modal',
  imports: [DialogComponent],
  template: `
    <app-dialog
      class="promotion"
      [class.unnamed]="!headingText()"
      [heading]="headingText() || 'Promotion'"
      [style.--heading-color]="headingColor()"
    >
      @if (eyebrowText(); as text) {
        <p picture>{{ text }}</p>
      }
      @if (subheadingText(); as text) {
        <strong>{{ text }}</strong>
      }
      @if (bodyText(); as text) {
        <p class="ov-plain-text">{{ text }}</p>
      }
      @if (imageUrl(); as address) {
        <img [src]="address" [alt]="headingText() ?? ''" />
      }
      <button type="button" class="ov-primary-btn" (click)="follow()">
        {{ buttonText() || (buttonLink() ? 'Learn More' : 'Got It') }}
      </button>
    </app-dialog>
  `,
  styles: `
    app-dialog.promotion {
      > h2 {
        color: var(--heading-color, inherit);
        font-size: 2rem;
      }

      // Only for screen readers.
      &.unnamed > h2 {
        position: absolute;
        clip-path: inset(50%);
      }

      > [picture] {
        max-width: none;
        height: auto;
        margin: 0;
        font-size: inherit;
      }

      > strong {
        text-transform: uppercase;
      }

      > p {
        margin: 0;
      }

      > img {
        max-height: 45vh;
        border-radius: var(--ov-radius);
        object-fit: cover;
      }
    }
  `,
  // The styles have to reach the heading of `<app-dialog>`, too.
  encapsulation: ViewEncapsulation.None,
  host: { '(click)': 'mobile.isMobile && follow()' },
})
export class PromotionModalComponent {
  readonly eyebrowText = input<Text>();
  /**
   * Without it the dialog is still called 'Promotion' for screen readers, and the `unnamed` class
   * hides that from view.
   */
  readonly headingText = input<Text>();
  /**
   * It reaches the heading as a CSS variable. If it is null or undefined, Angular sets no variable
   * and the heading inherits its color.
   */
  readonly headingColor = input<Text>();
  readonly subheadingText = input<Text>();
  readonly bodyText = input<Text>();
  readonly imageUrl = input<Text>();
  /**
   * The brand's wording wins. Without one the button says 'Learn More' if there is a link, and
   * 'Got It' if there is none.
   */
  readonly buttonText = input<Text>();
  readonly buttonLink = input<Text>();

  protected readonly mobile = inject(MobileService);
  private readonly modal = inject(NgbActiveModal);
  private readonly utility = inject(UtilityService);
  private isFollowed = false;

  /** Called twice for a press on the button, which also counts as one on the dialog. */
  protected follow(): void {
    if (this.isFollowed) return;
    // This is set before anything else happens and isn't reset, so one dialog hands on its link at
    // most once.
    this.isFollowed = true;
    this.modal.close();
    const link = this.buttonLink();
    // Without a link, the press just closes the dialog.
    if (link) this.utility.handleDynamicLink(link);
  }
}
