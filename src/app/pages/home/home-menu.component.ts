import { Component, computed, input, output } from '@angular/core';
import { DefaultCategoryImagePipe } from '@app/core/pipes/menu.pipes';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { MainSettings } from '@app/records/cms/main-settings';
import { ThemeColors } from '@app/records/cms/theme-colors';
import { Category, Menu } from '@app/records/menu';
import { HomeBlockComponent } from './home-block.component';

/** The categories of the menu as pictures. Phones show all of them in a row that scrolls sideways. */
@Component({
  selector: 'app-home-menu',
  imports: [DefaultCategoryImagePipe, FoodPictureDirective, HomeBlockComponent],
  template: `
    @if (categories().length && displayTheme(); as theme) {
      <app-home-block heading="Our Menu" [text]="mainSettings()?.slogan" [isFullWidth]="isMobile()">
        <ul [class.strip]="isMobile()" [style.--count]="categories().length">
          @for (category of categories(); track category.categoryID) {
            <li>
              <button type="button" (click)="categoryClick.emit(category)">
                @if (category.thumbnailImageURL || category.standardImageURL; as ownPicture) {
                  <img
                    appFoodPicture
                    [src]="(category | defaultCategoryImage) ?? ownPicture"
                    [alt]="category.name"
                    loading="lazy"
                  />
                } @else {
                  <span
                    class="placeholder"
                    [style.background-color]="theme.card_background_color"
                    [style.color]="theme.card_text_color"
                  >
                    <img src="/assets/img/600x600.png" alt="" loading="lazy" />
                    <b>{{ category.name }}</b>
                  </span>
                }
                @if (mainSettings()?.show_category_name) {
                  <span class="name" aria-hidden="true">{{ category.name }}</span>
                }
              </button>
            </li>
          }
        </ul>
      </app-home-block>
    }
  `,
  styleUrl: './home-menu.component.scss',
})
export class HomeMenuComponent {
  readonly displayMenu = input<Menu | null>(null);
  readonly displayTheme = input<ThemeColors | null>(null);
  readonly isMobile = input(false);
  readonly mainSettings = input<MainSettings | null>(null);
  readonly categoryClick = output<Category>();

  protected readonly categories = computed(() =>
    (this.displayMenu()?.categories ?? []).slice(0, this.isMobile() ? undefined : 8),
  );
}
