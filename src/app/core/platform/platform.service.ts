import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** Tells whether the app runs on the web, on iOS or on Android. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  readonly name = Capacitor.getPlatform() as 'web' | 'ios' | 'android';
  readonly isNative = this.name !== 'web';
}
