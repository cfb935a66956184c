import { NgTemplateOutlet } from '@angular/common';
import { Component, OnDestroy, computed, inject } from '@angular/core';
import { appPackageManifest } from '@app/core/platform/app-package-manifest';
import { IonMenu } from '@ionic/angular/ion-menu';
import { ChromeService } from './chrome.service';
import { NavLinkComponent } from './nav-link.component';

/** Slides in over the pages from the start edge; the header bar opens it. */
@Component({
  selector: 'app-side-menu',
  imports: [IonMenu, NavLinkComponent, NgTemplateOutlet],
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.scss',
})
export class SideMenuComponent implements OnDestroy {
  protected readonly chrome = inject(ChromeService);
  protected readonly version = appPackageManifest.version;

  private readonly listed = computed(() => this.chrome.pages().filter((page) => page.show_on_side_menu));
  protected readonly pages = computed(() => this.listed().filter((page) => !page.hide_under_more));
  protected readonly pagesUnderMore = computed(() => this.listed().filter((page) => page.hide_under_more));
  protected showingMore = false;

  /** A window grown wide takes the menu away, open or not. */
  ngOnDestroy(): void {
    this.setPagesReachable(true);
  }

  /** While the menu is open, the keyboard stays in it. */
  protected setPagesReachable(areReachable: boolean): void {
    document.getElementById('root')?.toggleAttribute('inert', !areReachable);
  }
}
