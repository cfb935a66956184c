import { Injectable, inject } from '@angular/core';
import { PlatformService } from './platform.service';

/** What the device recognises its owner by, in the words that the guest reads. */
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

/** Recognises the phone's owner. On the web there is nothing to do so with. */
@Injectable({ providedIn: 'root' })
export class BiometryService {
  private readonly isNative = inject(PlatformService).isNative;

  /** Null where the device can't, or its owner hasn't set it up. */
  async getKind(): Promise<BiometryKind | null> {
    if (!this.isNative) return null;
    const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
    const { isAvailable, biometryType } = await BiometricAuth.checkBiometry();
    return isAvailable ? (kinds[biometryType] ?? 'biometrics') : null;
  }

  /** Fails when the owner isn't recognised, or refuses. */
  async authenticate(): Promise<void> {
    const { BiometricAuth } = await import('@aparajita/capacitor-biometric-auth');
    await BiometricAuth.authenticate();
  }
}
