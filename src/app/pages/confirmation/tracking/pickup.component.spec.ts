import { TestBed } from '@angular/core/testing';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Store } from '@ngxs/store';
import { startApp } from '@testing/start-app';
import { PickupComponent } from './pickup.component';

const location = {
  name: 'Riverside',
  address: {
    address1: '1 Main Street',
    city: 'Dayton',
    state: 'OH',
    zipCode: '45402',
    latitude: 1,
    longitude: 2,
  },
  phoneNumber: '(937) 555-0100',
  pickupInstructions: 'On the shelf',
  curbsideInstructions: 'Park in front',
  driveThruInstructions: '',
  tablesideInstructions: 'Take a seat',
} as Location;

async function start() {
  const app = await startApp();
  return {
    app,
    show(handoff: keyof typeof HandoffType, changes: Partial<Location> = {}, orderCompleted = false) {
      const fixture = TestBed.createComponent(PickupComponent);
      const inputs = { loc: { ...location, ...changes }, handoffType: HandoffType[handoff], orderCompleted };
      Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      fixture.detectChanges();
      const panel: HTMLElement = fixture.nativeElement;
      const text = (selector: string) =>
        panel.querySelector(selector)?.textContent.replace(/\s+/g, ' ').trim();
      return { panel, text, fixture };
    },
  };
}

it.each([
  ['pickup', 'Picking Up From', ['Pickup Instructions', 'On the shelf']],
  ['curbside', 'Curbside Pickup From', ['Curbside Pickup Instructions', 'Park in front']],
  ['driveThru', 'Drive-Thru Pickup From', []],
  ['dineIn', 'Dining In At', ['Dine-in Instructions', 'Take a seat']],
] as const)('says where and how to get the order: %s', async (handoff, heading, instructions) => {
  const { app, show } = await start();
  const { panel, text } = show(handoff);
  const told = ({ children }: Element) => [...children].map((line) => line.textContent);
  expect([text('small'), text('address')]).toEqual([heading, '1 Main Street Dayton , OH 45402']);
  expect([...panel.querySelectorAll('app-handoff-instructions div')].flatMap(told)).toEqual(instructions);
  expect(show(handoff, {}, true).text('small')).toBe('Picked Up From');

  const state = app.store.snapshot;
  const mainSettings = { ...state.app.mainSettings, show_instructions: false };
  app.inject(Store).reset({ ...state, app: { ...state.app, mainSettings } });
  expect(show(handoff).text('app-handoff-instructions')).toBe('');
});

it('leads to the restaurant, by road and by phone', async () => {
  const { show } = await start();
  const { panel, fixture } = show('pickup');
  const asked = vi.fn();
  fixture.componentInstance.openNav.subscribe(asked);
  panel.querySelector('button')!.click();
  expect(asked).toHaveBeenCalledExactlyOnceWith(undefined);
  expect(panel.querySelector('a')!.href).toBe('tel:(937) 555-0100');
  expect(show('pickup', { phoneNumber: '' }).panel.querySelector('a')).toBeNull();
});
