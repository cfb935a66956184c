import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { MobileService } from '@app/core/mode/mobile.service';
import { ModeService } from '@app/core/mode/mode.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppStore } from '@app/store/catalogue/app-store';

/** The brand's front door. */
@Component({
  selector: 'app-home',
  imports: [RouterLink],
  templateUrl: './home.component.html',
  styleUrl: './home.component.scss',
})
export class HomeComponent {
  private readonly app = inject(AppStore).selectSignal(({ app }) => app);
  private readonly mobile = inject(MobileService);
  private readonly mode = inject(ModeService);

  protected readonly settings = computed(() => this.app().mainSettings);
  protected readonly picture = computed(() => this.app().theme?.[0]?.background_image?.data.full_url);
  protected readonly phonePicture = computed(
    () => this.app().mobileAppSettings?.home_background_image?.data.full_url ?? this.picture(),
  );
  protected readonly logo = computed(() => {
    const { branding } = this.app();
    return (branding?.homepage_logo ?? branding?.main_logo)?.data.full_url;
  });

  constructor() {
    inject(PageService).initialization('Welcome', '');
    inject(MetaService).allowCrawling();
  }

  /** On desktops the logo is in the navbar. */
  protected get hasLogo(): boolean {
    return this.mobile.isMobile || this.mode.mode !== 'desktop';
  }

  /** Guests at a table or a kiosk are in their restaurant already. */
  protected get orderLink(): string {
    const { mode } = this.mode;
    const restaurant =
      (mode === 'tableside' && sessionStorage.getItem('tablesidelocation')) ||
      (mode === 'kiosk' && localStorage.getItem('kiosklocation'));
    return restaurant ? pageSlug('menu', restaurant) : pageSlug('locations');
  }
}
