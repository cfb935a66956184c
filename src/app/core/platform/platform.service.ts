import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** What the app runs on. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  readonly name = Capacitor.getPlatform() as 'web' | 'ios' | 'android';
  readonly isNative = this.name !== 'web';
}
