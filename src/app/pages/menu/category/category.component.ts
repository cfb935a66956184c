import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { DesktopCategoryComponent } from './desktop-category.component';
import { MobileCategoryComponent } from './mobile-category.component';
import { TablesideCategoryComponent } from './tableside-category.component';

@Component({
  selector: 'app-category',
  imports: [DesktopCategoryComponent, MobileCategoryComponent, TablesideCategoryComponent],
  template: `
    @switch (modeService.mode) {
      @case ('mobile') {
        <app-mobile-category />
      }
      @case ('tableside') {
        <app-tableside-category />
      }
      @default {
        <app-desktop-category />
      }
    }
  `,
  styleUrl: '../../../core/ui/full-page.scss',
})
export class CategoryComponent {
  protected readonly modeService = inject(ModeService);
}
