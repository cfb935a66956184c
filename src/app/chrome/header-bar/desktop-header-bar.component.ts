/*
 * Draws the strip while chrome.hasStrip() holds, and nothing at all otherwise. Its width follows
 * fixed_navbar_width: container-xl if that is set, container-fluid if it is off or the settings
 * are missing. The back button's box stays in place even when it is empty, since space-between
 * would otherwise move the menu button to the left.
 */
import { Component, inject, input } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';
import { KeyboardHideDirective } from '@app/core/ui/keyboard-hide.directive';
import { BackButtonComponent } from './back-button.component';
import { MenuButtonComponent } from './menu-button.component';

/** The strip below the navbar, with the way back and the side menu. */
@Component({
  selector: 'app-desktop-header-bar',
  imports: [BackButtonComponent, KeyboardHideDirective, MenuButtonComponent],
  template: `
    @if (chrome.hasStrip()) {
      <div class="strip" appKeyboardHide>
        <div
          [class]="chrome.app().navbarSettings?.fixed_navbar_width ? 'container-xl' : 'container-fluid px-4'"
        >
          <div>
            @if (routeBack()) {
              <app-back-button [route]="routeBack()" />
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
})
export class DesktopHeaderBarComponent {
  /**
   * An empty string hides the back button, but not the strip.
   */
  readonly routeBack = input.required<string>();

  protected readonly chrome = inject(ChromeService);
}
