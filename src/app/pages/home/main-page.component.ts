import { Component, DestroyRef, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { AppStore } from '@app/actions/app-store';
import { DesktopMainComponent } from './desktop-main.component';
import { greetWithPromotion } from './home-promotion';
import { isHomePage } from './home-page';
import { MobileMainComponent } from './mobile-main.component';

/** The home page: the one that the brand has written, or else the app's own. */
@Component({
  selector: 'app-main-page',
  imports: [DesktopMainComponent, MobileMainComponent],
  template: `
    @if (customPages()) {
      @if (mode.mode === 'mobile') {
        <app-mobile-main [content]="homePage()?.content" />
      } @else {
        <app-desktop-main [content]="homePage()?.content" />
      }
    }
  `,
  styleUrl: '../../core/ui/full-page.scss',
})
export class MainPageComponent {
  private readonly store = inject(AppStore);
  protected readonly mode = inject(ModeService);

  protected readonly customPages = this.store.selectSignal(({ app }) => app.customPages);
  protected readonly homePage = computed(() => this.customPages()?.find(isHomePage));

  constructor() {
    const page = inject(PageService);
    this.store
      .whenSet(({ app }) => app.customPages)
      .pipe(takeUntilDestroyed(inject(DestroyRef)))
      .subscribe(() => {
        const home = this.homePage();
        const title = home?.title ?? 'Welcome';
        page.initialization(title, '');
        page.describe(title, {
          title: home?.seo_title ?? null,
          description: home?.seo_description,
          keywords: home?.seo_keywords,
        });
      });
    greetWithPromotion();
  }
}
