import { Component, computed, inject, input } from '@angular/core';
import { ChromeService } from './chrome.service';

/**
 * Shows the brand's pictures of an empty and a filled cart. If one is missing, it shows the cart of the icon
 * font.
 */
@Component({
  selector: 'app-cart-icon',
  template: `
    @if (pictures(); as pictures) {
      <img
        [src]="isFilled() ? pictures.filled : pictures.empty"
        [alt]="isFilled() ? 'Filled Cart' : 'Empty Cart'"
      />
    } @else if (chrome.app().navbarSettings; as settings) {
      <i class="bi bi-{{ settings.cart_type || 'bag' }}" aria-hidden="true"></i>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }

    img {
      width: 1em;
      height: 1em;
      object-fit: contain;
    }
  `,
})
export class CartIconComponent {
  readonly isFilled = input.required<boolean>();

  protected readonly chrome = inject(ChromeService);
  protected readonly pictures = computed(() => {
    const { empty_cart_icon, filled_cart_icon } = this.chrome.app().customIcons ?? {};
    return (
      empty_cart_icon &&
      filled_cart_icon && { empty: empty_cart_icon.data.full_url, filled: filled_cart_icon.data.full_url }
    );
  });
}
