/*
 * Draws a small icon for each known code in a product's list. The template goes through `icons`
 * and not through the list, so the order is fixed, a repeated code shows once and an unknown code
 * shows nothing.
 */
import { Component, input } from '@angular/core';
import { AllergenCode } from '@app/records/product';

interface AllergenIcon {
  code: AllergenCode;
  /** The name in the picture's file name and its text. */
  name: string;
  title: string;
}

/** Icons for allergens in a product, and for diets that it suits. */
@Component({
  selector: 'app-allergen-icons',
  template: `
    @if (allergenList(); as codes) {
      @for (icon of icons; track icon.code) {
        @if (codes.includes(icon.code)) {
          <img
            src="img/allergen-{{ icon.name.replace('-', '') }}-icon.svg"
            alt="{{ icon.name }} icon"
            [title]="icon.title"
            width="20"
            height="20"
          />
        }
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      z-index: 1;
      display: flex;
      gap: 4px;
      justify-content: flex-end;
    }

    img {
      border-radius: 50%;
      background: rgb(255 255 255 / 80%);
    }

    :host(.list) {
      z-index: auto;
      justify-content: flex-start;

      img {
        background: #fff;
      }
    }
  `,
  host: { '[class.list]': 'isListCard()' },
})
export class AllergenIconsComponent {
  readonly allergenList = input<AllergenCode[] | null>();
  readonly isListCard = input(false);

  /**
   * "gluten-free" loses its hyphen in the file name, giving `allergen-glutenfree-icon.svg`, but
   * keeps it in the alternative text.
   */
  protected readonly icons: AllergenIcon[] = [
    { code: 'VG', name: 'vegan', title: 'Vegan' },
    { code: 'S', name: 'spicy', title: 'Spicy' },
    { code: 'GF', name: 'gluten-free', title: 'Gluten-free' },
    { code: 'A', name: 'allergen', title: 'Allergen' },
  ];
}
