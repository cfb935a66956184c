/*
 * Checks two things about card readers: names that lead to no reader, and the pin pad settings
 * that outlive the service which stored them.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { CardTerminalService } from './card-terminal.service';
import { PinPadDeviceService } from './pin-pad-device.service';

// Names are matched exactly, so "Stripe" fails where "stripe" would be found. "trancloud" is a
// vendor's key, not a name that a kiosk's configuration uses.
it.each(['Stripe', 'trancloud', 'none', '', null])('has no card reader for %j', async (name) => {
  TestBed.configureTestingModule({ providers: [provideStore([])] });
  const terminals = TestBed.inject(CardTerminalService);
  expect(await firstValueFrom(terminals.chooseService(name))).toBeNull();
  expect(await firstValueFrom(terminals.getService())).toBeNull();
});

it('remembers the pin pad', () => {
  localStorage.setItem('pinPadType', '');
  const before = TestBed.inject(PinPadDeviceService);
  expect(before).toMatchObject({ pinPadType: 'EMV_LANE3000', pinPadProvider: 'DATACAP' });
  before.updateStoredPinPadType('link2500');
  before.updateStoredPinPadProvider('stripe');
  before.updateStoredPinPadMACAddress('10.0.0.7');
  before.updateStoredPinPadAddressType('IP');

  // Drops the first instance, so the second one can know the values only from storage.
  TestBed.resetTestingModule();
  const after = TestBed.inject(PinPadDeviceService);
  expect(after).toMatchObject({
    pinPadType: 'EMV_LINK2500',
    pinPadProvider: 'HEARTLAND',
    pinPadMACAddress: '10.0.0.7',
    pinPadAddressType: 'IP',
  });

  // Clearing removes one entry and leaves the other three alone.
  after.clearStoredPinPadProvider();
  expect({ ...localStorage }).toEqual({
    pinPadType: 'EMV_LINK2500',
    pinPadMacAddress: '10.0.0.7',
    pinPadAddressType: 'IP',
  });
});
