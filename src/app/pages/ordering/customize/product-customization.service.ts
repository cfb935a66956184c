/*
 * Holds a list of options that parts of a page share. Each change emits a new array, and new
 * subscribers get the latest one at once.
 */
import { Injectable } from '@angular/core';
import { Option } from '@app/records/product';
import { BehaviorSubject } from 'rxjs';
import { isSameOption } from './rules/same-option';

/** The chosen options of a product page, for the other parts of that page. */
@Injectable()
export class ProductCustomizationService {
  private readonly selected = new BehaviorSubject<Option[]>([]);
  readonly currentlySelected$ = this.selected.asObservable();

  get currentlySelected(): Option[] {
    return this.selected.value;
  }

  clearSelections(): void {
    this.selected.next([]);
  }

  addToSelectedOptions(option: Option): void {
    // Doesn't look for duplicates.
    this.selected.next([...this.currentlySelected, option]);
  }

  removeFromSelectedOptions(option: Option): void {
    // Removes all options that `isSameOption` matches, not just the same object.
    this.selected.next(this.currentlySelected.filter((other) => !isSameOption(option, other)));
  }
}
