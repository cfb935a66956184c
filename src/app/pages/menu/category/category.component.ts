import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { LoadedViewDirective } from '@app/core/ui/loaded-view.directive';
import { AppStore } from '@app/actions/app-store';
import { UpdateTitle } from '@app/actions/app.actions';
import { MobileCategoryComponent } from './mobile-category.component';

@Component({
  selector: 'app-category',
  imports: [LoadedViewDirective, MobileCategoryComponent],
  template: `
    @switch (modeService.mode) {
      @case ('mobile') {
        <app-mobile-category />
      }
      @case ('tableside') {
        <ng-container [appLoadedView]="tablesideCategory" />
      }
      @default {
        <ng-container [appLoadedView]="desktopCategory" />
      }
    }
  `,
  styleUrl: '../../../core/ui/full-page.scss',
})
export class CategoryComponent {
  protected readonly modeService = inject(ModeService);

  // Both show the cart beside the products, which phones needn't download.
  protected readonly desktopCategory = () =>
    import('./desktop-category.component').then((file) => file.DesktopCategoryComponent);
  protected readonly tablesideCategory = () =>
    import('./tableside-category.component').then((file) => file.TablesideCategoryComponent);

  constructor() {
    // Until the view is there, the page would have the name of the last one.
    inject(AppStore).dispatch(new UpdateTitle('Loading Menu...'));
  }
}
