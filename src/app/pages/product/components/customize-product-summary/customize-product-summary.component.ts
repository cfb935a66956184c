import { Component, input } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { Option, OptionGroup, Product } from '@app/records/product';
import { getSelectedOptions } from '@app/pages/ordering/customize/rules/chosen-options';
import { optionPrice } from '@app/pages/ordering/customize/rules/price';
import { isSameOption } from '@app/pages/ordering/customize/rules/same-option';

/** The chosen options of the product, and its price. */
@Component({
  selector: 'app-customize-product-summary',
  imports: [AmountPipe],
  template: `
    <h2>Item Summary</h2>
    @if (!isLoading() && product(); as product) {
      <ul>
        <li>
          <b>{{ product.name }}</b>
          @if (product.priceCents) {
            <span>{{ product.priceCents | amount }}</span>
          }
        </li>
        @for (option of chosen; track $index) {
          <li class="option">
            {{ option.name }}
            @if (option.cents) {
              <span>{{ option.cents | amount }}</span>
            }
          </li>
        }
        <li class="total">
          Total <span>{{ adjustedPrice() * quantity() | amount }}</span>
        </li>
      </ul>
    }
  `,
  styles: `
    h2 {
      font-size: 1.25rem;
    }

    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      gap: var(--ov-space-2);
      justify-content: space-between;
      padding-block: 4px;
    }

    .option {
      padding-inline-start: var(--ov-space-2);
      color: var(--ov-text-soft);
    }

    .total {
      margin-top: var(--ov-space-1);
      padding-top: var(--ov-space-1);
      border-top: var(--ov-border);
      font-weight: 700;
    }
  `,
})
export class CustomizeProductSummaryComponent {
  readonly product = input<Product | null>();
  readonly optionGroups = input<OptionGroup[]>([]);
  readonly quantity = input(1);
  /** In cents, for one unit. */
  readonly adjustedPrice = input(0);
  readonly isLoading = input(false);

  /** This vendor charges an option once, however often it is taken. */
  readonly chargesOptionsOnce = input(false);

  /** A removable ingredient is included in the price. It is only listed if removing it changes the price. */
  protected get chosen(): { name: string; cents: number }[] {
    const sent = getSelectedOptions(this.optionGroups());
    return this.optionGroups()
      .flatMap(({ options }) => options)
      .filter(({ isSelected, isInverted, addedCents }) => isSelected || (isInverted && addedCents))
      .map((option) => sent.find((other) => isSameOption(other, option)) ?? option)
      .map((option) => ({
        name: this.nameOf(option),
        cents: option.isSelected && option.isInverted ? 0 : optionPrice(option, this.chargesOptionsOnce()),
      }));
  }

  private nameOf({ name, isSelected, quantity = 1 }: Option): string {
    if (!isSelected) return `No ${name}`;
    return quantity > 1 ? `${quantity} ${name}` : name;
  }
}
