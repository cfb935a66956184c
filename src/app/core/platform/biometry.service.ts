import { Injectable } from '@angular/core';
import { hasPlugin } from './has-plugin';

/** The ways in which a device recognises its owner, as the guest reads them. */
export type BiometryKind =
  | 'Touch ID'
  | 'Face ID'
  | 'fingerprint authentication'
  | 'face authentication'
  | 'iris authentication'
  | 'biometrics';

/** In the order of the plugin's numbers. */
const kinds: BiometryKind[] = [
  'biometrics',
  'Touch ID',
  'Face ID',
  'fingerprint authentication',
  'face authentication',
  'iris authentication',
];

/** Recognises the phone's owner. Not available on the web. */
@Injectable({ providedIn: 'root' })
export class BiometryService {
  /** Null if the device can't do it, or if its owner hasn't set it up. */
  async getKind(): Promise<BiometryKind | null> {
    if (!hasPlugin('BiometricAuthNative')) return null;
    const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
    const { isAvailable, biometryType } = await BiometricAuth.checkBiometry();
    return isAvailable ? (kinds[biometryType] ?? 'biometrics') : null;
  }

  /** Fails if the owner isn't recognised or refuses. */
  async authenticate(): Promise<void> {
    const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
    await BiometricAuth.authenticate();
  }
}
