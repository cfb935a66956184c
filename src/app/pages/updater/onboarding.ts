import { Injector } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { SheetService } from '@app/core/ui/sheet.service';
import { AppStore } from '@app/actions/app-store';
import { firstValueFrom } from 'rxjs';
import { fullScreen } from './full-screen';

/**
 * Introduces the app when it is opened for the first time. Members don't need that. Resolves when the guest has seen
 * it all.
 */
export async function showOnboarding(injector: Injector): Promise<void> {
  const { isNative } = injector.get(PlatformService);
  const preferences = injector.get(PreferencesService);
  const sheets = injector.get(SheetService);

  const slides = await firstValueFrom(injector.get(AppStore).whenSet(({ app }) => app.onboardingSlides));
  const isKnown = (await preferences.get('seenOnboarding')) === 'true';
  if (isKnown || !isNative || !slides.length) return;

  const { OnboardingSlidesComponent } = await import('./onboarding-slides.component');
  await new Promise<void>((closed) =>
    sheets.open(OnboardingSlidesComponent, { ...fullScreen, name: 'Welcome', on: { closed } }),
  );
  await preferences.set('seenOnboarding', 'true');
}
