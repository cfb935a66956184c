/*
 * Keeps four settings of the pin pad both in fields and in `remembered`. The fields are filled
 * from storage once, when the service is created, with defaults for what is missing. Each update
 * writes both places, while the clear methods touch storage alone, so a field keeps its value
 * until the service is created again.
 */
import { Injectable, signal } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { environment } from '@environments/environment';

/** Remembers on the device which of Datacap's pin pads belongs to this kiosk. */
@Injectable({ providedIn: 'root' })
export class PinPadDeviceService {
  pinPadType = this.getStoredPinPadType() || 'EMV_LANE3000';
  pinPadProvider = this.getStoredPinPadProvider() || 'DATACAP';
  private readonly address = signal(this.getStoredPinPadMACAddress() || environment.defaultPinPad);
  /** "MAC" or "IP". */
  pinPadAddressType = this.getStoredPinPadAddressType() || 'MAC';

  /** Holds an IP address if `pinPadAddressType` is "IP". */
  get pinPadMACAddress(): string {
    // Reads a signal, so templates and computed values that use the getter follow a new address.
    // The other three settings are plain fields.
    return this.address();
  }

  /** `type` comes from the kiosk's configuration, as `provider` below does. */
  updateStoredPinPadType(type: string | null): void {
    // Whatever isn't "lane3000", null included, becomes the LINK2500, although the LANE3000 is the
    // default while nothing is stored.
    this.pinPadType = type === 'lane3000' ? 'EMV_LANE3000' : 'EMV_LINK2500';
    remembered.pinPadType.set(this.pinPadType);
  }

  updateStoredPinPadProvider(provider: string | null): void {
    // "datacap" gives "DATACAP_E2E", which differs from the default "DATACAP"; other names and
    // null give "HEARTLAND".
    this.pinPadProvider = provider === 'datacap' ? 'DATACAP_E2E' : 'HEARTLAND';
    remembered.pinPadProvider.set(this.pinPadProvider);
  }

  updateStoredPinPadMACAddress(address: string): void {
    this.address.set(address);
    remembered.pinPadAddress.set(address);
  }

  updateStoredPinPadAddressType(type: 'MAC' | 'IP'): void {
    this.pinPadAddressType = type;
    remembered.pinPadAddressType.set(type);
  }

  getStoredPinPadType(): string | null {
    return remembered.pinPadType.get();
  }

  getStoredPinPadProvider(): string | null {
    return remembered.pinPadProvider.get();
  }

  getStoredPinPadMACAddress(): string | null {
    return remembered.pinPadAddress.get();
  }

  getStoredPinPadAddressType(): string | null {
    return remembered.pinPadAddressType.get();
  }

  clearStoredPinPadType(): void {
    remembered.pinPadType.clear();
  }

  clearStoredPinPadProvider(): void {
    remembered.pinPadProvider.clear();
  }

  clearStoredPinPadMACAddress(): void {
    remembered.pinPadAddress.clear();
  }

  clearStoredPinPadAddressType(): void {
    remembered.pinPadAddressType.clear();
  }
}
