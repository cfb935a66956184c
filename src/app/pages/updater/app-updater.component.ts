/*
 * Covers the app at its start, looks for another published version, downloads it and switches to
 * it. A successful switch restarts the app, so nothing else is done after it. In all other cases
 * the running version is confirmed, the cover is closed, the onboarding gets its turn and the
 * guest is let in. The state only selects the text on the screen.
 */
import { Component, EnvironmentInjector, afterNextRender, inject, input, signal } from '@angular/core';
import { LiveUpdateService } from '@app/core/platform/live-update.service';
import { SplashScreenService } from '@app/core/platform/splash-screen.service';
import { SplashscreenBGPipe } from '@app/core/pipes/style.pipes';
import { SheetService } from '@app/core/ui/sheet.service';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { showOnboarding } from './onboarding';
import { downloadTexts } from './update-texts';

enum DownloadState {
  CHECKING,
  FOUND,
  DOWNLOADING,
}

/**
 * Covers the start of the phone app while it is updated. If anything fails, the guest gets in all the same.
 */
@Component({
  selector: 'app-updater',
  imports: [SpinnerComponent, SplashscreenBGPipe],
  template: `
    @let brand = look();
    <div
      class="splash"
      [style.background]="brand && (brand.icon?.data?.full_url | splashscreenBG: brand.background_color)"
      [style.color]="brand?.theme_color"
    >
      <p role="status">{{ texts[state()] }}</p>
      <app-spinner />
    </div>
  `,
  styles: `
    .splash {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: flex-end;
      height: 100%;
      padding: var(--ov-space-3);
      padding-bottom: calc(var(--ov-space-6) + var(--ion-safe-area-bottom));
      font-size: 0.875rem;
      text-align: center;
    }
  `,
})
export class AppUpdaterComponent {
  /** Called when nothing covers the app any more. */
  readonly letIn = input(() => {});

  private readonly injector = inject(EnvironmentInjector);
  private readonly sheets = inject(SheetService);
  private readonly splashScreen = inject(SplashScreenService);
  private readonly updates = inject(LiveUpdateService);

  /** Null until the brand's records are there, which can take long on a slow connection. */
  protected readonly look = inject(AppStore).selectSignal(({ app }) => app.splashScreen);
  protected readonly state = signal(DownloadState.CHECKING);
  /**
   * The download text is drawn once for each start. Rounding down keeps the index inside the list:
   * with four texts, 0.99 gives 3.
   */
  protected readonly texts = {
    [DownloadState.CHECKING]: 'Checking for fresh goodness…🥖',
    [DownloadState.FOUND]: 'Deliciousness found…✨',
    [DownloadState.DOWNLOADING]: downloadTexts[Math.floor(Math.random() * downloadTexts.length)],
  };

  constructor() {
    // Waits until the cover has been rendered, and then one more second, before the splash screen
    // above it goes.
    afterNextRender(() => setTimeout(() => this.run(), 1000));
  }

  private async run(): Promise<void> {
    // An error on the way counts as no restart, so it can't keep the guest out.
    const isRestarting = await this.update().catch(() => false);
    if (isRestarting) return;

    await this.updates.confirmRunningVersion().catch(() => {});
    await this.sheets.close(AppUpdaterComponent);
    // The input holds a function, and reading it hands that function to finally(), which calls it
    // even if the onboarding fails. The environment's injector is passed because it outlives this
    // component, whose sheet is closed by now.
    showOnboarding(this.injector).finally(this.letIn());
  }

  /** Answers whether the app is restarting. */
  private async update(): Promise<boolean> {
    await this.splashScreen.hide();
    // A debug build stops here without asking for the published version.
    if (environment.debug || !(await this.updates.isOtherVersionPublished())) return false;

    this.state.set(DownloadState.FOUND);
    const latest = await this.updates.getLatest();
    this.state.set(DownloadState.DOWNLOADING);
    const bundle = await this.updates.download(latest);
    // Without a stored bundle there is nothing to switch to, and the running version goes on.
    if (!bundle) return false;

    // Covers the page during the switch. If that fails, the splash screen has to go again, or it
    // would hide the app that the guest is let into.
    await this.splashScreen.show();
    try {
      await this.updates.switchTo(bundle);
      return true;
    } catch {
      await this.splashScreen.hide();
      return false;
    }
  }
}
