/*
 * Checks when a guest is asked about sharing their way to the restaurant, and what follows from
 * the answer. The table's cases call askBeforePayment and then start on the same ArrivalTracking,
 * because the second call uses the answer kept by the first. The stubbed question, vendor and
 * Radar plugin write into one events array, which shows what happened and in which order.
 */
import { TestBed } from '@angular/core/testing';
import { paymentPatience } from '@app/core/network/timely-fetch';
import { PlatformService } from '@app/core/platform/platform.service';
import { radarPlugin } from '@app/core/platform/radar-plugin';
import { CardDetails } from '@app/records/card-details';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderProvider } from '@app/records/providers/order-provider';
import { AlertController } from '@ionic/angular/alert-controller';
import { Store, provideStore } from '@ngxs/store';
import { lastValueFrom, of } from 'rxjs';
import { ArrivalTracking } from './arrival-tracking';

/**
 * An ASAP pickup makes askBeforePayment ask. As isManualFire is absent, nothing is released first,
 * so the vendor stub needs no setTimePreferenceToASAP.
 */
const pickup = {
  orderID: '7',
  customerFacingID: '4711',
  isASAP: true,
  handoffType: HandoffType.pickup,
  orderReadyTimestamp: new Date(0),
  location: { externalRef: 'R7' },
} as Order;

it.each([
  [
    'holds the order for a guest who agrees, and follows them',
    pickup,
    { isNative: true, role: 'confirm' },
    ['asked', 'held', 'on the way'],
  ],
  ['follows nobody who doesn’t want it', pickup, { isNative: true, role: 'cancel' }, ['asked']],
  [
    'asks after the payment when there was no reason to before',
    { ...pickup, isASAP: false },
    { isNative: true, role: 'confirm' },
    ['asked', 'on the way'],
  ],
  ['asks nobody on the web', pickup, { isNative: false, role: 'confirm' }, []],
  [
    'asks nobody whose phone app lacks Radar',
    pickup,
    { isNative: true, hasPlugin: false, role: 'confirm' },
    [],
  ],
])('%s', async (_case, order, { role, ...device }, expected) => {
  const { tracking, vendor, events, answer } = start(device);
  // The answer is there before the question: onDidDismiss then returns a promise that is already
  // resolved.
  answer(role);

  await lastValueFrom(tracking.askBeforePayment(vendor, order));
  // For a guest who says no, start completes without a value, and lastValueFrom would reject if it
  // had no default.
  await lastValueFrom(tracking.start(order, {} as CardDetails), { defaultValue: null });

  expect(events).toEqual(expected);
});

it('places the order of a guest who doesn’t answer', async () => {
  vi.useFakeTimers();
  const { tracking, vendor, events } = start({ isNative: true });
  const ready = lastValueFrom(tracking.askBeforePayment(vendor, pickup));

  // The time limit starts only after the question was loaded and asked, so the clock is moved on
  // from here.
  await vi.waitFor(() => expect(events).toEqual(['asked']));
  await vi.advanceTimersByTimeAsync(paymentPatience);
  await ready;

  expect(events).toEqual(['asked']);
  vi.useRealTimers();
});

function start({ isNative, hasPlugin = true }: { isNative: boolean; hasPlugin?: boolean }) {
  const events: string[] = [];
  const note = (event: string) => async () => void events.push(event);
  let answer!: (role?: string) => void;
  const answered = new Promise((resolve) => (answer = (role) => resolve({ role })));
  // When the time is up, dismiss answers without a role. That isn't 'confirm', so it counts as a
  // no and nothing is held.
  const question = { present: note('asked'), dismiss: () => answer(), onDidDismiss: () => answered };
  const radar = new Proxy(
    {},
    {
      // Whatever method is called succeeds, but only startTrip leaves an event.
      get: (_, name) => async () => {
        if (name === 'startTrip') events.push('on the way');
        return { status: 'SUCCESS', trip: { externalId: '1' } };
      },
    },
  );
  localStorage.setItem('CapacitorStorage.projectKey', 'brinworth');
  TestBed.configureTestingModule({
    providers: [
      provideStore([]),
      { provide: PlatformService, useValue: { isNative } },
      { provide: radarPlugin, useValue: () => (hasPlugin ? radar : null) },
      { provide: AlertController, useValue: { create: async () => question } },
    ],
  });
  TestBed.inject(Store).reset({ app: { vendorSetup: { customer_tracking_provider: 'radar' } } });
  const tracking = TestBed.inject(ArrivalTracking);
  const vendor = { setManualFire: () => of(events.push('held')) } as unknown as OrderProvider;
  return { tracking, vendor, events, answer };
}
