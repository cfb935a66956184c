import { Component, Input, inject } from '@angular/core';
import { KeyboardHideDirective } from '@app/core/ui/keyboard-hide.directive';
import { AppStore } from '@app/store/catalogue/app-store';
import { BackButtonComponent } from './back-button.component';
import { MenuButtonComponent } from './menu-button.component';

/** The strip below the navbar, with the way back and the side menu. */
@Component({
  selector: 'app-desktop-header-bar',
  imports: [BackButtonComponent, KeyboardHideDirective, MenuButtonComponent],
  template: `
    @if (!settings()?.disable_hamburger_menu || width <= 1100) {
      <div class="strip" appKeyboardHide>
        <div [class]="settings()?.fixed_navbar_width ? 'container-xl' : 'container-fluid px-4'">
          <div>
            @if (routeBack) {
              <app-back-button [route]="routeBack" />
            }
          </div>
          <app-menu-button />
        </div>
      </div>
    }
  `,
  styles: `
    .strip {
      background: var(--ion-color-secondary);
      color: var(--ion-color-secondary-txt, var(--ion-color-secondary-contrast));
    }

    .strip > div {
      display: flex;
      justify-content: space-between;
      height: 40px;
    }

    /* Their glyphs stand in line with the page. */
    app-back-button,
    app-menu-button {
      margin-inline: -8px;
    }
  `,
  host: { '(window:resize)': 'onResize()' },
})
export class DesktopHeaderBarComponent {
  @Input({ required: true }) routeBack!: string;

  protected readonly settings = inject(AppStore).selectSignal(({ app }) => app.navbarSettings);
  protected width = window.innerWidth;

  protected onResize(): void {
    this.width = window.innerWidth;
  }
}
