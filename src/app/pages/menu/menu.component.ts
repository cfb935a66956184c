import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { LoadedViewDirective } from '@app/core/ui/loaded-view.directive';
import { AppStore } from '@app/actions/app-store';
import { UpdateTitle } from '@app/actions/app.actions';
import { MobileMenuComponent } from './mobile-menu.component';

@Component({
  selector: 'app-menu',
  imports: [LoadedViewDirective, MobileMenuComponent],
  template: `
    @switch (modeService.mode) {
      @case ('mobile') {
        <app-mobile-menu />
      }
      @case ('tableside') {
        <ng-container [appLoadedView]="tablesideMenu" />
      }
      @default {
        <ng-container [appLoadedView]="desktopMenu" />
      }
    }
  `,
  styleUrl: '../../core/ui/full-page.scss',
})
export class MenuComponent {
  protected readonly modeService = inject(ModeService);

  // Both show the cart beside the menu, which phones needn't download.
  protected readonly desktopMenu = () =>
    import('./desktop-menu.component').then((file) => file.DesktopMenuComponent);
  protected readonly tablesideMenu = () =>
    import('./tableside-menu.component').then((file) => file.TablesideMenuComponent);

  constructor() {
    // Until the view is there, the page would have the name of the last one.
    inject(AppStore).dispatch(new UpdateTitle('menu'));
  }
}
