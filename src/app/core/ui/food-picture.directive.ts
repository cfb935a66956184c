import { Directive, ElementRef, inject } from '@angular/core';

export const foodPlaceholder = '/assets/img/600x600.png';

/** A picture of something to eat. If it can't be loaded, the placeholder takes its place. */
@Directive({ selector: 'img[appFoodPicture]', host: { '(error)': 'showPlaceholder()' } })
export class FoodPictureDirective {
  private readonly picture: HTMLImageElement = inject(ElementRef).nativeElement;

  protected showPlaceholder(): void {
    if (!this.picture.src.endsWith(foodPlaceholder)) this.picture.src = foodPlaceholder;
  }
}
