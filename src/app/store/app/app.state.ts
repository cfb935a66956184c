/*
 * Keeps the state that the whole app shares: the brand's configuration and small settings of the
 * view, which other code changes through actions. A start is an `InitializeAppState` action, which
 * reads the configuration and the saved menu view and patches them together. If it fails,
 * `hasFailed$` leads back to `ngxsOnInit` as soon as the missing record can be read, and so on
 * until a start succeeds. Google Maps is loaded apart from this and has its own retry, so its
 * failure doesn't count as a failed start.
 */
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { remembered } from '@app/core/storage/remembered';
import { menuViews } from '@app/records/menu-view';
import {
  CloseAnnouncementBar,
  InitializeAppState,
  InitializeGoogleMaps,
  SetKioskConfig,
  SetLoading,
  SetRouteBack,
  SetShowFooter,
  SwitchMenuView,
  UpdateTitle,
} from '@app/actions/app.actions';
import { AppContext, AppStateModel, appDefaults } from '@app/actions/app-state.model';
import { AppStore } from '@app/actions/app-store';
import { Action, NgxsOnInit, State } from '@ngxs/store';
import { EMPTY, Subject, delay, forkJoin, switchMap, tap } from 'rxjs';
import { BrandConfigurationService } from './brand-configuration.service';
import { GoogleMapsService } from './google-maps.service';

@State<AppStateModel>({ name: 'app', defaults: appDefaults })
@Injectable()
export class AppState implements NgxsOnInit {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly preferences = inject(PreferencesService);
  private readonly brandConfiguration = inject(BrandConfigurationService);
  private readonly googleMaps = inject(GoogleMapsService);

  /** Emits true when a start fails, and false when one begins. */
  private readonly hasFailed$ = new Subject<boolean>();

  constructor() {
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        if (event instanceof NavigationStart) this.store.dispatch(new SetShowFooter(false));
        if (event instanceof NavigationEnd) this.store.dispatch(new SetShowFooter(true));
      });
    // Each new value ends the wait before it. If a start begins by other means, such as the
    // guest's own try, its false drops the pending `whenBack`, so that no second start follows.
    this.hasFailed$
      .pipe(
        // By then a new start has joined the request that is under way, which would otherwise be sent again.
        delay(0),
        switchMap((hasFailed) => (hasFailed ? this.brandConfiguration.whenBack() : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.ngxsOnInit());
  }

  /**
   * NGXS calls this when it sets up the state, and the constructor's subscription calls it again
   * after a failed start.
   */
  ngxsOnInit() {
    this.store.dispatch(new InitializeAppState(this.mode.mode));
  }

  /** Everything is patched at once: if the vendor setup is there, so is the rest of the configuration. */
  @Action(InitializeAppState)
  initializeAppState(ctx: AppContext, { mode }: InitializeAppState) {
    // This comes before the read, so a kiosk has its own settings even while the brand's records
    // can't be had.
    const kioskConfig = remembered.kioskConfig.get();
    if (kioskConfig) this.store.dispatch(new SetKioskConfig(kioskConfig));

    this.hasFailed$.next(false);
    // NGXS subscribes to what is returned, so the dispatch completes only when both reads have.
    return forkJoin([this.brandConfiguration.read(mode), this.preferences.get('menuView')]).pipe(
      tap({
        next: ([configuration, chosenView]) => {
          const { mainSettings, theme } = configuration;
          this.store.dispatch(new InitializeGoogleMaps(mainSettings?.gmaps_key ?? null));
          // A saved view counts only if `menuViews` still has it. Otherwise the first theme's
          // default is taken, or "card" if that is empty.
          ctx.patchState({
            ...configuration,
            configurationFailed: false,
            menuView:
              menuViews.find((view) => view === chosenView) ?? (theme[0]?.default_menu_display || 'card'),
          });
        },
        error: () => {
          // The flag stays set while the next start is under way, since only a success clears it.
          // `tap` doesn't catch the error, so it also reaches whoever dispatched the action.
          ctx.patchState({ configurationFailed: true });
          this.hasFailed$.next(true);
        },
      }),
    );
  }

  @Action(InitializeGoogleMaps)
  async initGoogleMaps(ctx: AppContext, action: InitializeGoogleMaps) {
    try {
      ctx.patchState({ googleMapsLoaded: await this.googleMaps.load(action.key) });
    } catch {
      ctx.patchState({ googleMapsLoaded: false });
      // The same action comes again with the same key, every five seconds until the maps load. As
      // the error is caught, the dispatch completes normally.
      setTimeout(() => this.store.dispatch(action), 5000);
    }
  }

  @Action(SwitchMenuView)
  async switchMenuView(ctx: AppContext, { view }: SwitchMenuView) {
    // The choice is saved before it is shown. If saving fails, the state keeps the old view.
    await this.preferences.set('menuView', view);
    ctx.patchState({ menuView: view });
  }

  @Action(SetKioskConfig)
  setKioskConfig(ctx: AppContext, { config }: SetKioskConfig) {
    // Kept outside the store as well, where `initializeAppState` finds it at the next start.
    remembered.kioskConfig.set(config);
    ctx.patchState({ kioskConfig: config });
  }

  @Action(UpdateTitle)
  updateTitle(ctx: AppContext, { title }: UpdateTitle) {
    ctx.patchState({ title });
  }

  @Action(SetRouteBack)
  setRouteBack(ctx: AppContext, { route }: SetRouteBack) {
    ctx.patchState({ backRoute: route });
  }

  @Action(CloseAnnouncementBar)
  closeAnnouncementBar(ctx: AppContext) {
    ctx.patchState({ announcementBar: false });
  }

  @Action(SetShowFooter)
  setShowFooter(ctx: AppContext, { show }: SetShowFooter) {
    ctx.patchState({ showFooter: show });
  }

  @Action(SetLoading)
  setLoading(ctx: AppContext, { loading }: SetLoading) {
    ctx.patchState({ loading });
  }
}
