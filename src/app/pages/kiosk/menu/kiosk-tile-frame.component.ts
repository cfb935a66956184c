/*
 * Lays out a tile in one of two states. As a skeleton it draws a placeholder picture and grey
 * bars, and projects none of the parent's content. Otherwise it draws the picture, with the marked
 * elements on it and the rest below.
 */
import { Component, input } from '@angular/core';
import { FoodPictureDirective, foodPlaceholder } from '@app/core/ui/food-picture.directive';

/** The frame of a tile: a picture with the elements marked `onPicture` on it, and the other content below. */
@Component({
  selector: 'app-kiosk-tile-frame',
  imports: [FoodPictureDirective],
  template: `
    @if (isSkeleton()) {
      <img class="picture" [src]="placeholder" alt="" />
      <div class="bars" aria-hidden="true">
        <span class="ov-skeleton"></span>
        <span class="ov-skeleton narrow"></span>
        @if (isProduct()) {
          <span class="ov-skeleton button"></span>
        }
      </div>
    } @else {
      <div class="picture">
        <img
          appFoodPicture
          [attr.loading]="isLazy() ? 'lazy' : null"
          [src]="imageURL() || placeholder"
          [alt]="imageURL() ? (isProduct() ? 'product image' : 'category image') : name()"
        />
        @if (!imageURL()) {
          <span aria-hidden="true">{{ name() }}</span>
        }
        <ng-content select="[onPicture]" />
      </div>
      <ng-content />
    }
  `,
  styleUrl: './kiosk-tile-frame.component.scss',
})
export class KioskTileFrameComponent {
  readonly isSkeleton = input.required<boolean>();
  readonly isProduct = input.required<boolean>();
  /**
   * Stands in for a missing picture: it is then written over the placeholder, hidden from screen
   * readers because the image's alt text already says it.
   */
  readonly name = input.required<string>();
  /**
   * Null, undefined and an empty string all count as no picture.
   */
  readonly imageURL = input<string | null>();
  readonly isLazy = input(false);

  /**
   * A field only because templates can't reach imported constants.
   */
  protected readonly placeholder = foodPlaceholder;
}
