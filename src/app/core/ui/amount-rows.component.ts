/*
 * Renders rows of a label and an amount in the order given, without adding them up or checking a
 * total. The template puts the minus sign in front itself and passes the pipe the positive amount,
 * so -350 cents in US dollars reads "- $3.50". Rows with a note also get a button that opens it in
 * a popover.
 */
import { Component, input } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { NgbPopover } from '@ng-bootstrap/ng-bootstrap/popover';

/**
 * The caller works out the amounts, in hundredths of the currency's unit.
 */
export interface AmountRow {
  /**
   * With a note, it also becomes the popover's title and part of the button's accessible name.
   */
  label: string;
  /** Negative for discounts. */
  cents: number;
  /** An explanation, which opens with an icon. */
  note?: string;
}

/** Lists the amounts that make up the price of an order. */
@Component({
  selector: 'app-amount-rows',
  imports: [AmountPipe, NgbPopover],
  template: `
    <dl>
      @for (row of rows(); track $index) {
        <div>
          <dt>
            {{ row.label }}{{ row.note ? '' : separator() }}
            @if (row.note) {
              &nbsp;<button
                type="button"
                [attr.aria-label]="'About ' + row.label"
                [ngbPopover]="row.note"
                [popoverTitle]="row.label"
                placement="top"
                container="body"
              >
                <i class="bi bi-info-circle" aria-hidden="true"></i></button
              >{{ separator() }}
            }
          </dt>
          <dd>
            {{ row.cents < 0 ? '- ' : ''
            }}{{ (row.cents < 0 ? -row.cents : row.cents) | amount: currencyCode() }}
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl,
    dd {
      margin: 0;
    }

    dl {
      display: grid;
      gap: 4px;
    }

    div {
      display: flex;
      gap: var(--ov-space-2);
      justify-content: space-between;
    }

    dt {
      font-weight: inherit;
    }

    dd {
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }

    button {
      margin: -12px;
      padding: 12px;
      border: 0;
      background: none;
      color: inherit;
    }
  `,
})
export class AmountRowsComponent {
  /**
   * Rows are tracked by position, so a new array reuses the elements at the same index, and labels
   * needn't be unique.
   */
  readonly rows = input.required<AmountRow[]>();
  /** Follows each label, such as a colon. */
  readonly separator = input('');
  /** That of the basket if not given. */
  readonly currencyCode = input<string>();
}
