import { Injectable } from '@angular/core';
import { environment } from '@environments/environment';

const keys = {
  type: 'pinPadType',
  provider: 'pinPadProvider',
  address: 'pinPadMacAddress',
  addressType: 'pinPadAddressType',
};

/** Which of Datacap's pin pads belongs to this kiosk. The device remembers it. */
@Injectable({ providedIn: 'root' })
export class PinPadDeviceService {
  pinPadType = this.getStoredPinPadType() || 'EMV_LANE3000';
  pinPadProvider = this.getStoredPinPadProvider() || 'DATACAP';
  /** An IP address where `pinPadAddressType` says so. */
  pinPadMACAddress = this.getStoredPinPadMACAddress() || environment.defaultPinPad;
  /** "MAC" or "IP". */
  pinPadAddressType = this.getStoredPinPadAddressType() || 'MAC';

  /** `type` is the one in the kiosk's configuration, like the `provider` below. */
  updateStoredPinPadType(type: string | null): void {
    this.pinPadType = type === 'lane3000' ? 'EMV_LANE3000' : 'EMV_LINK2500';
    localStorage.setItem(keys.type, this.pinPadType);
  }

  updateStoredPinPadProvider(provider: string | null): void {
    this.pinPadProvider = provider === 'datacap' ? 'DATACAP_E2E' : 'HEARTLAND';
    localStorage.setItem(keys.provider, this.pinPadProvider);
  }

  updateStoredPinPadMACAddress(address: string): void {
    this.pinPadMACAddress = address;
    localStorage.setItem(keys.address, address);
  }

  updateStoredPinPadAddressType(type: 'MAC' | 'IP'): void {
    this.pinPadAddressType = type;
    localStorage.setItem(keys.addressType, type);
  }

  getStoredPinPadType(): string | null {
    return localStorage.getItem(keys.type);
  }

  getStoredPinPadProvider(): string | null {
    return localStorage.getItem(keys.provider);
  }

  getStoredPinPadMACAddress(): string | null {
    return localStorage.getItem(keys.address);
  }

  getStoredPinPadAddressType(): string | null {
    return localStorage.getItem(keys.addressType);
  }

  clearStoredPinPadType(): void {
    localStorage.removeItem(keys.type);
  }

  clearStoredPinPadProvider(): void {
    localStorage.removeItem(keys.provider);
  }

  clearStoredPinPadMACAddress(): void {
    localStorage.removeItem(keys.address);
  }

  clearStoredPinPadAddressType(): void {
    localStorage.removeItem(keys.addressType);
  }
}
