/*
 * Turns the nutrition values of a product into up to three small tables. A fixed list of blocks
 * says which fields are shown, in which order and with which unit; `shown` reduces it to the rows
 * that have a value. The template and the `hidden` state of the host both depend on that result,
 * so the card vanishes when nothing is left.
 */
import { Component, computed, input } from '@angular/core';
import { NutritionInfo } from '@app/records/nutrition-info';

interface Row {
  label: string;
  /**
   * Also tracks the row in the template, so a field may occur just once in a block.
   */
  field: keyof NutritionInfo;
  /**
   * Follows the value without a space: 12 and `g` give `12g`. Calories have none.
   */
  unit?: string;
  /** The row is a part of the one above it. */
  isPart?: boolean;
}

/**
 * The order here is the order on the screen. The gray background goes to the second table that is
 * shown, not to a certain block, so it moves to the vitamins if one of the blocks before them is
 * empty.
 */
const blocks: { title?: string; rows: Row[] }[] = [
  {
    rows: [
      { label: 'Calories', field: 'calories' },
      { label: 'Calories from Fat', field: 'caloriesFromFat', isPart: true },
      { label: 'Total Fat', field: 'totalFatGrams', unit: 'g' },
      { label: 'Saturated Fat', field: 'saturatedFatGrams', unit: 'g', isPart: true },
      { label: 'Trans Fat', field: 'transFatGrams', unit: 'g', isPart: true },
    ],
  },
  {
    rows: [
      { label: 'Protein', field: 'proteinGrams', unit: 'g' },
      { label: 'Carbohydrates', field: 'carbohydrateGrams', unit: 'g' },
      { label: 'Dietary Fiber', field: 'dietaryFiberGrams', unit: 'g', isPart: true },
      { label: 'Sugar', field: 'sugarGrams', unit: 'g', isPart: true },
    ],
  },
  {
    title: 'Vitamins & Minerals',
    rows: [
      { label: 'Vitamins A', field: 'vitaminAPercent', unit: '%', isPart: true },
      { label: 'Vitamins C', field: 'vitaminCPercent', unit: '%', isPart: true },
      { label: 'Calcium', field: 'calciumPercent', unit: '%', isPart: true },
      { label: 'Iron', field: 'ironPercent', unit: '%', isPart: true },
    ],
  },
];

/** The nutrition facts of a serving, as short tables. */
@Component({
  selector: 'app-mobile-nutrition-card',
  template: `
    <h2>Nutrition Info</h2>
    <div class="blocks">
      @for (block of shown(); track $index) {
        <table>
          @if (block.title) {
            <caption>
              {{
                block.title
              }}
            </caption>
          }
          @for (row of block.rows; track row.field) {
            <tr [class.part]="row.isPart">
              <th scope="row">{{ row.label }}</th>
              <td>{{ nutritionInfo()![row.field] }}{{ row.unit }}</td>
            </tr>
          }
        </table>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }

    .blocks {
      display: grid;
      align-items: start;
      // The labels are in line with the heading, and the gray background surrounds them.
      margin-inline: calc(-1 * var(--ov-space-1));
    }

    // Side by side where there is room.
    @container (min-width: 600px) {
      .blocks {
        grid-auto-flow: column;
        grid-auto-columns: 1fr;
      }
    }

    h2 {
      margin-bottom: var(--ov-space-1);
      font-size: 1rem;
      text-transform: uppercase;
    }

    table {
      width: 100%;

      &:nth-of-type(2) {
        background: var(--ov-surface-soft);
      }
    }

    caption {
      padding: 4px var(--ov-space-1);
      color: inherit;
      font-weight: 700;
      caption-side: top;
    }

    th,
    td {
      padding: 4px var(--ov-space-1);
    }

    td {
      text-align: end;
    }

    .part > * {
      font-weight: 400;
    }

    .part > th {
      padding-inline-start: var(--ov-space-3);
    }
  `,
  host: { '[hidden]': '!shown().length' },
})
export class MobileNutritionCardComponent {
  /**
   * Without a value no row is known, and the card is hidden. The template can therefore read the
   * fields with `!`: a row exists only if there is an object.
   */
  readonly nutritionInfo = input<NutritionInfo | null>();

  /** Leaves out rows without a value. */
  protected readonly shown = computed(() => {
    const info = this.nutritionInfo();
    // Rows go first, then the blocks that have none left, so no caption stands above an empty
    // table. The blocks are copied, because the list is shared by all cards. Calories of 500 and
    // 12 g of protein leave two blocks with a row each.
    return blocks
      .map((block) => ({ ...block, rows: block.rows.filter(({ field }) => isKnown(info?.[field])) }))
      .filter(({ rows }) => rows.length);
  });
}

/** Some values are a range, such as "820-1340". */
function isKnown(value: NutritionInfo[keyof NutritionInfo]): boolean {
  // The first test drops null, undefined, an empty text and 0, the second a text such as "0" or
  // "0.0". A range becomes NaN, which isn't equal to 0, so it stays.
  return !!value && Number(value) !== 0;
}
