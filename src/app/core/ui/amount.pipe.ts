import { formatCurrency, getCurrencySymbol } from '@angular/common';
import { Pipe, PipeTransform, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';

/**
 * `{{ order.totalCents | amount }}` shows cents as money, in the order's currency unless another one is
 * given.
 */
@Pipe({
  name: 'amount',
  // The currency can change while the cents stay the same.
  pure: false,
})
export class AmountPipe implements PipeTransform {
  private readonly currencyCode = inject(AppStore).selectSignal(({ order }) => order.currencyCode);

  transform(cents: number, currencyCode: string = this.currencyCode()): string {
    return formatCurrency(cents / 100, 'en-US', getCurrencySymbol(currencyCode, 'wide'), currencyCode);
  }
}
