/*
 * Draws a product's name and price, a line per chosen option and a total. The lines follow from
 * the option groups and the charging flag, while the total is the unit price input times the
 * quantity. So the total isn't a sum of the lines, and a caller has to keep both inputs in step.
 */
import { Component, computed, input } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { Option, OptionGroup, Product } from '@app/records/product';
import { dedupeOptions, getSelectedOptions } from '@app/pages/ordering/customize/rules/chosen-options';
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
        @for (line of lines(); track $index) {
          <li class="option">
            {{ line.name }}
            @if (line.cents) {
              <span>{{ line.cents | amount }}</span>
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

  /**
   * What looks chosen, each option once, and whatever else has a price, such as an ingredient that was taken off.
   * Only what is sent is charged.
   */
  protected readonly lines = computed(() => {
    // Options that are sent are the reference for prices below, whereas the marked ones only
    // decide what gets a line.
    const sent = getSelectedOptions(this.optionGroups());
    const marked = this.optionGroups().flatMap(({ options }) =>
      options.filter(({ isSelected }) => isSelected),
    );
    // Marked options come first, then sent ones that cost something. A sent option that is neither
    // marked nor priced gets no line.
    return dedupeOptions([...marked, ...sent.filter(({ addedCents }) => addedCents)]).map((option) => {
      // A marked option without a counterpart among the sent ones stays listed with 0 cents, and
      // the template then leaves out its price.
      const charged = sent.find((other) => isSameOption(other, option));
      return {
        name: nameOf(charged ?? option),
        cents: charged ? optionPrice(charged, this.chargesOptionsOnce()) : 0,
      };
    });
  });
}

function nameOf({ name, isInverted, isSelected, quantity = 1 }: Option): string {
  // An inverted option that is no longer selected reads as a removal: Onion becomes "No Onion",
  // whatever its quantity.
  if (isInverted && !isSelected) return `No ${name}`;
  // A quantity of 2 gives "2 Ranch"; 1 or a missing quantity gives the bare name.
  return quantity > 1 ? `${quantity} ${name}` : name;
}
