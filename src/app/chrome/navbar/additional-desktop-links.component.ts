/*
 * Gives the navbar settings to the template, passes clicked links on to UtilityService and has
 * toasts keep their distance once there are additional links.
 */
import { Component, inject } from '@angular/core';
import { TextColorPipe } from '@app/core/pipes/style.pipes';
import { UtilityService } from '@app/core/utility/utility.service';
import { AppStore } from '@app/actions/app-store';

/** The bar above the navbar with links to the brand's other sites. */
@Component({
  selector: 'app-additional-desktop-links',
  imports: [TextColorPipe],
  templateUrl: './additional-desktop-links.component.html',
  styleUrl: './additional-desktop-links.component.scss',
})
export class AdditionalDesktopLinksComponent {
  private readonly utility = inject(UtilityService);
  private readonly store = inject(AppStore);
  protected readonly settings = this.store.selectSignal(({ app }) => app.navbarSettings);

  /**
   * The property is set on the root element because custom properties are inherited from there by
   * the whole page, including elements outside this component.
   */
  constructor() {
    // Toasts must not cover the bar.
    this.store
      .whenSet(({ app }) => app.navbarSettings?.additional_links)
      .subscribe(() => document.documentElement.style.setProperty('--toast-top-nav-padding', '3rem'));
  }

  protected subnavClicked(link: string | null): void {
    this.utility.handleDynamicLink(link);
  }
}
