/*
 * Lists a fixed set of icons with their labels and, below them, the brand's own words on allergens
 * from the store. It takes no inputs and changes nothing.
 */
import { Component, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';

/** Explains the icons on the products. */
@Component({
  selector: 'app-nutrition-key',
  template: `
    <h2>Nutrition Key</h2>
    <ul>
      @for (icon of icons; track icon.label) {
        <li>
          <img
            src="img/allergen-{{ icon.name.replace('-', '') }}-icon.svg"
            alt="{{ icon.name }} icon"
            width="32"
            height="32"
          />
          {{ icon.label }}
        </li>
      }
    </ul>
    @if (textField()?.allergen_information; as information) {
      <p class="ov-plain-text">{{ information }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
      padding: var(--ov-space-2);
    }

    h2 {
      font-size: 1rem;
      text-transform: uppercase;
    }

    ul {
      display: grid;
      gap: var(--ov-space-1);
      margin: 0;
      padding: 0;
      list-style: none;

      @media (min-width: 576px) {
        grid-template-columns: repeat(2, 1fr);
      }

      @media (min-width: 768px) {
        grid-template-columns: repeat(3, 1fr);
      }

      @media (min-width: 992px) {
        grid-template-columns: repeat(4, 1fr);
      }
    }

    li {
      display: flex;
      gap: var(--ov-space-1);
      align-items: center;
    }

    p {
      font-size: 0.875em;
    }
  `,
  host: { class: 'ov-card' },
})
export class NutritionKeyComponent {
  /**
   * May still be missing, which the template allows for. Without a text on allergens, or with an
   * empty one, the paragraph is left out.
   */
  protected readonly textField = inject(AppStore).selectSignal(({ app }) => app.textField);

  /**
   * The name makes both the file's name and the alternative text: 'gluten-free' loads
   * img/allergen-glutenfree-icon.svg and reads "gluten-free icon". Only the first hyphen is
   * dropped, so a name with two would keep the second. The labels have to differ, since the loop
   * tracks the items by them.
   */
  protected readonly icons = [
    { name: 'spicy', label: 'Spicy' },
    { name: 'vegan', label: 'Vegan' },
    { name: 'allergen', label: 'Allergen' },
    { name: 'gluten-free', label: 'Gluten-Free' },
  ];
}
