/*
 * Gives the template of the home page its settings, pictures and logo, all derived from one signal
 * of the store, so they follow when the app's state changes. Each of them can be undefined.
 */
import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AppStore } from '@app/store/catalogue/app-store';

@Component({
  selector: 'app-home',
  imports: [RouterLink],
  templateUrl: './home.component.html',
  styleUrl: './home.component.scss',
})
export class HomeComponent {
  private readonly app = inject(AppStore).selectSignal(({ app }) => app);

  protected readonly settings = computed(() => this.app().mainSettings);
  protected readonly picture = computed(() => this.app().theme?.[0]?.background_image?.data.full_url);
  /**
   * Falls back to the theme's picture, so a brand without a separate one for phones shows the same
   * in both places.
   */
  protected readonly phonePicture = computed(
    () => this.app().mobileAppSettings?.home_background_image?.data.full_url ?? this.picture(),
  );
  protected readonly logo = computed(() => {
    const { branding } = this.app();
    return (branding?.homepage_logo ?? branding?.main_logo)?.data.full_url;
  });
}
