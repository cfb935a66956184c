import { Pipe, PipeTransform } from '@angular/core';

/** Removes the brand's name from a restaurant's name. */
@Pipe({ name: 'filterBrandNameFromLocation' })
export class FilterBrandNameFromLocationPipe implements PipeTransform {
  transform(name: string, brandWords: string[] | null | undefined): string {
    if (!brandWords) return name;
    // Longer words first: "Grill House" has to go before "Grill".
    const filtered = [...brandWords]
      .sort((one, other) => other.length - one.length)
      .reduce((rest, word) => rest.replace(new RegExp(this.escapeRegExp(word), 'gi'), ''), name)
      .trim();
    return filtered || name;
  }

  escapeRegExp(text: string): string {
    return text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  }
}
