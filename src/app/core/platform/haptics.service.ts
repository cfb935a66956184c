/*
 * Maps two outcomes to the plugin's notification types; without the plugin, both calls resolve and
 * do nothing.
 */
import { Injectable } from '@angular/core';
import { hasPlugin } from './has-plugin';

/** Makes the phone vibrate shortly. */
@Injectable({ providedIn: 'root' })
export class HapticsService {
  success(): Promise<void> {
    return this.notify('Success');
  }

  failure(): Promise<void> {
    return this.notify('Error');
  }

  private async notify(type: 'Success' | 'Error'): Promise<void> {
    if (!hasPlugin('Haptics')) return;
    // Imported only after the check, so browsers don't load it.
    const { Haptics, NotificationType } = await import('@capacitor/haptics');
    await Haptics.notification({ type: NotificationType[type] });
  }
}
