import { signal } from '@angular/core';
import { Option, OptionGroup } from '@app/records/product';

/** The rules mark choices within the product. Through this, every screen that reads such a mark notices. */
export function letScreensFollow(groups: OptionGroup[] | null): void {
  for (const option of (groups ?? []).flatMap(({ options }) => options)) {
    keepInSignal(option, 'isSelected');
    keepInSignal(option, 'quantity');
    keepInSignal(option, 'whenSelected');
    letScreensFollow(option.optionGroups);
  }
}

function keepInSignal<K extends keyof Option>(option: Option, key: K): void {
  const value = signal(option[key]);
  Object.defineProperty(option, key, { get: value, set: value.set, enumerable: true, configurable: true });
}
