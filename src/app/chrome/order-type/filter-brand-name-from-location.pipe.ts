import { Pipe, PipeTransform } from '@angular/core';

/** Drops the words that every restaurant of the brand carries in its name. */
@Pipe({ name: 'filterBrandNameFromLocation' })
export class FilterBrandNameFromLocationPipe implements PipeTransform {
  transform(name: string, brandWords: string[] | null | undefined): string {
    if (!brandWords) return name;
    // "Grill House" goes before the "Grill" in it.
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
