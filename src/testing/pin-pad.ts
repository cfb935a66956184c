import { Provider } from '@angular/core';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { SetKioskConfig } from '@app/actions/app.actions';
import { environment } from '@environments/environment';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import type { Press } from '@sample-backend/pin-pad/pin-pad';
import { run } from './orders';
import { TestApp } from './start-app';

/** For `startApp`: loads the script that talks to the sample backend's card reader. */
export const samplePinPad: Provider = {
  provide: ScriptLoaderService,
  useValue: { load: () => import('@sample-backend/payments/script/stripe-terminal') },
};

export async function choosePinPad(
  app: TestApp,
  provider: 'stripe' | 'datacap',
  change: Partial<KioskConfig> = {},
): Promise<KioskConfig> {
  environment.tranCloud.address = `${environment.domainAPI}/pin-pad/trancloud/`;
  const kiosks = brinworth.collections.customer_kiosk_configuration;
  const kiosk = { ...kiosks.find(({ pin_pad_provider }) => pin_pad_provider === provider)!, ...change };
  await run(app, new SetKioskConfig(kiosk));
  return kiosk;
}

/** Presses a button at the card reader, for the current or the next sale. */
export async function pressAtPad(press: Press): Promise<void> {
  await fetch(`${environment.domainAPI}/pin-pad/press`, { method: 'POST', body: JSON.stringify({ press }) });
}

/**
 * `cents` is the amount that the reader asks for. `till` holds every payment that was taken and not given
 * back.
 */
export async function readPad(): Promise<{ cents: number | null; till: number[] }> {
  const { cents, till } = await (await fetch(`${environment.domainAPI}/pin-pad`)).json();
  return { cents, till: Object.values(till) };
}
