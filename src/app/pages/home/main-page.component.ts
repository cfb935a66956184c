import { Component, DestroyRef, computed, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { PlatformService } from '@app/core/platform/platform.service';
import { hasHomePage } from '@app/records/cms/custom-page';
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
    @if (app().customPages) {
      @if (mode.mode === 'mobile') {
        <app-mobile-main [content]="noBrochure() ? null : homePage()?.content" />
      } @else {
        <app-desktop-main [content]="homePage()?.content" />
      }
    }
  `,
  styleUrl: '../../core/ui/full-page.scss',
})
export class MainPageComponent {
  private readonly router = inject(Router);
  private readonly isNative = inject(PlatformService).isNative;
  private readonly store = inject(AppStore);
  protected readonly mode = inject(ModeService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly homePage = computed(() => this.app().customPages?.find(isHomePage));
  /** The brand has no home page of its own for phones. */
  protected readonly noBrochure = computed(() => {
    const { customPages, mainSettings } = this.app();
    const isShownInApp =
      mainSettings?.show_brochure_in_mobile_app && mainSettings.mobile_app_layout !== 'improved';
    return !hasHomePage(customPages) || (this.isNative && !isShownInApp);
  });

  /** In the phone app another page greets members. Web sites only have this one. */
  private readonly isGreetedElsewhere = computed(() => {
    const { customPages, vendorSetup } = this.app();
    const user = this.user();
    const isGreeted = user && (!user.isGuest || vendorSetup?.user_provider === 'none');
    return this.isNative && !!customPages && this.noBrochure() && !!isGreeted;
  });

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

    effect(() => {
      // It takes the place of this page, or the Back button would lead from one to the other for ever.
      if (this.isGreetedElsewhere()) {
        untracked(() => this.router.navigateByUrl(pageSlug('welcome'), { replaceUrl: true }));
      }
    });
  }
}
