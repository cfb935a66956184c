import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { DesktopMenuComponent } from './desktop-menu.component';
import { MobileMenuComponent } from './mobile-menu.component';
import { TablesideMenuComponent } from './tableside-menu.component';

@Component({
  selector: 'app-menu',
  imports: [DesktopMenuComponent, MobileMenuComponent, TablesideMenuComponent],
  template: `
    @switch (modeService.mode) {
      @case ('mobile') {
        <app-mobile-menu />
      }
      @case ('tableside') {
        <app-tableside-menu />
      }
      @default {
        <app-desktop-menu />
      }
    }
  `,
  styleUrl: '../../core/ui/full-page.scss',
})
export class MenuComponent {
  protected readonly modeService = inject(ModeService);
}
