/**
 * Starts the real app without its screens, with this test worker's own sample backend: `const app = await
 * startApp({ brand: 'solmasa', path: '/locations?mode=kiosk' })` resolves when the start is complete.
 * `app.store` and `app.inject(AnyService)` are the real ones; `providers` replaces adapters of plugins and
 * outside scripts.
 */
import { BrowserPlatformLocation, PlatformLocation } from '@angular/common';
import {
  ApplicationRef,
  EnvironmentProviders,
  inject,
  Injectable,
  Provider,
  provideEnvironmentInitializer,
  ProviderToken,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { appConfig } from '@app/shell/app.config';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { Actions } from '@ngxs/store';
import { drawApp } from './draw-changes';

export interface TestApp {
  store: AppStore;
  inject<T>(token: ProviderToken<T>): T;
  /** Waits until no handler of the store is running any more, and draws what has changed. */
  settled(): Promise<void>;
}

export interface TestAppOptions {
  /** The project key of a demo brand, such as 'solmasa-punchh'. */
  brand?: string;
  /** The opened address without the host. */
  path?: string;
  providers?: (Provider | EnvironmentProviders)[];
}

export async function startApp({
  brand = 'brinworth',
  path = '/',
  providers = [],
}: TestAppOptions = {}): Promise<TestApp> {
  openAddress(brand, path);
  TestBed.configureTestingModule({
    providers: [
      provideEnvironmentInitializer(() => inject(RunningActions)),
      ...appConfig.providers,
      { provide: PlatformLocation, useExisting: BrowserPlatformLocation },
      ...providers,
    ],
  });

  drawApp(TestBed.inject(ApplicationRef));
  const app: TestApp = {
    store: TestBed.inject(AppStore),
    inject: (token) => TestBed.inject(token),
    settled: async () => {
      await TestBed.inject(RunningActions).settled();
      TestBed.tick();
    },
  };
  await app.settled();
  return app;
}

function openAddress(brand: string, path: string) {
  const url = new URL(path, environment.domainAPI);
  url.hostname = brand === 'brinworth' ? 'localhost' : `${brand}.localhost`;
  jsdom.reconfigure({ url: url.href });
}

@Injectable({ providedIn: 'root' })
class RunningActions {
  private readonly actions = new Set<object>();

  constructor() {
    inject(Actions).subscribe(({ action, status }) =>
      status === 'DISPATCHED' ? this.actions.add(action) : this.actions.delete(action),
    );
  }

  settled() {
    return vi.waitFor(() => {
      const names = [...this.actions].map((action) => (action.constructor as { type?: string }).type);
      if (names.length) throw new Error(`Still at work: ${names.join(', ')}`);
    });
  }
}
