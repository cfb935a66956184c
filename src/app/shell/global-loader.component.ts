/*
 * Lays a loading picture over the web site, driven by a single slice of the store. Both computed
 * signals read that slice, so the template follows each change of it and nothing has to open or
 * close the loader by hand.
 */
import { Component, computed, inject } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { AppStore } from '@app/actions/app-store';

/** Covers the web site while the app is busy, for brands that want that. */
@Component({
  selector: 'app-global-loader',
  imports: [SpinnerComponent],
  template: `
    @if (isShown()) {
      <div class="loader-container">
        @if (icon(); as icon) {
          <img [src]="icon" alt="Loading" />
        } @else {
          <app-spinner />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .loader-container {
      z-index: 130000;
    }

    img {
      width: 100px;
      height: 100px;
      object-fit: contain;
      animation: bounce 0.5s ease-in infinite alternate;
    }

    @keyframes bounce {
      from {
        transform: translateY(-40px);
      }
    }
  `,
})
export class GlobalLoaderComponent {
  private readonly isWeb = !inject(PlatformService).isNative;
  private readonly app = inject(AppStore).selectSignal(({ app }) => app);

  /**
   * In a native app this stays false whatever the store says. While `mainSettings` is missing,
   * `!!` turns the undefined into false, so nothing shows.
   */
  protected readonly isShown = computed(
    () => this.isWeb && this.app().loading && !!this.app().mainSettings?.show_main_loader,
  );
  /**
   * Without branding, favicon or address this is falsy, and the template falls back to the
   * spinner.
   */
  protected readonly icon = computed(() => this.app().branding?.favicon?.data.full_url);
}
