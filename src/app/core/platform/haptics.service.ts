import { Injectable, inject } from '@angular/core';
import { PlatformService } from './platform.service';

/** Makes the phone vibrate shortly. */
@Injectable({ providedIn: 'root' })
export class HapticsService {
  private readonly isNative = inject(PlatformService).isNative;

  success(): Promise<void> {
    return this.notify('Success');
  }

  failure(): Promise<void> {
    return this.notify('Error');
  }

  private async notify(type: 'Success' | 'Error'): Promise<void> {
    if (!this.isNative) return;
    const { Haptics, NotificationType } = await import('@capacitor/haptics');
    await Haptics.notification({ type: NotificationType[type] });
  }
}
