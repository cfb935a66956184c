import { Component, computed, inject, input, viewChild } from '@angular/core';
import { AddressedPlaceDirective } from '@app/core/ui/addressed-place.directive';
import { FooterComponent } from '@app/core/ui/footer.component';
import { BuilderContentComponent } from '@app/pages/builder-content/builder-content.component';
import { AppStore } from '@app/actions/app-store';
import { BrochureComponent } from './brochure.component';

/** The home page in wide windows. */
@Component({
  selector: 'app-desktop-main',
  imports: [AddressedPlaceDirective, BrochureComponent, BuilderContentComponent, FooterComponent],
  templateUrl: './desktop-main.component.html',
  styleUrl: './desktop-main.component.scss',
})
export class DesktopMainComponent {
  /** The HTML of the home page, if the brand has written its own. */
  readonly content = input<string | null>();

  private readonly page = viewChild<BuilderContentComponent | BrochureComponent>('page');
  private readonly hasFooter = inject(AppStore).selectSignal(({ app }) => app.showFooter);
  /** Before the page is complete, it would push the footer away. */
  protected readonly showFooter = computed(() => this.hasFooter() && !!this.page()?.isComplete());
}
