import { Component, input, output } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { MainSettings } from '@app/integrations/records/cms/main-settings';
import { ThemeColors } from '@app/integrations/records/cms/theme-colors';
import { Category, Menu } from '@app/integrations/records/menu';

/** The categories of the menu, each with a link to it. */
@Component({
  selector: 'app-home-menu',
  imports: [SectionComponent],
  template: `
    @if (displayMenu()?.categories?.length && displayTheme()) {
      <app-section class="container" heading="Our Menu">
        <div class="d-flex flex-wrap gap-2">
          @for (category of displayMenu()!.categories; track category.categoryID) {
            <button type="button" class="ov-primary-btn-outline" (click)="categoryClick.emit(category)">
              {{ category.name }}
            </button>
          }
        </div>
      </app-section>
    }
  `,
})
export class HomeMenuComponent {
  readonly displayMenu = input<Menu | null>(null);
  readonly displayTheme = input<ThemeColors | null>(null);
  readonly isMobile = input(false);
  readonly mainSettings = input<MainSettings | null>(null);
  readonly categoryClick = output<Category>();
}
