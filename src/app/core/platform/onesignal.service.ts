import { Injectable, inject } from '@angular/core';
import { OutsideCodeService } from './outside-code.service';

interface OneSignalPlugin {
  initialize(appID: string): void;
  Notifications: { requestPermission(fallbackToSettings: boolean): Promise<boolean> };
  User: { addTags(tags: Record<string, string>): void };
  InAppMessages: { addTrigger(key: string, value: string): void };
}

/**
 * The messaging plugin, which the phone apps put into their window. On the web there is none, and these
 * methods do nothing.
 */
@Injectable({ providedIn: 'root' })
export class OneSignalService {
  private readonly outside = inject(OutsideCodeService);

  async register(appID: string): Promise<void> {
    this.plugin?.initialize(appID);
    await this.plugin?.Notifications.requestPermission(false);
  }

  /** Describes the guest, so that the brand can address its messages. */
  sendTags(tags: Record<string, string | number | boolean | null | undefined>): void {
    const texts = Object.entries(tags).map(([key, value]) => [key, String(value ?? '')]);
    this.outside.run(() => this.plugin?.User.addTags(Object.fromEntries(texts)));
  }

  /** Shows in-app messages that the brand has tied to this trigger. */
  addTrigger(key: string, value: string): void {
    this.outside.run(() => this.plugin?.InAppMessages.addTrigger(key, value));
  }

  private get plugin(): OneSignalPlugin | undefined {
    return (window as { plugins?: { OneSignal?: OneSignalPlugin } }).plugins?.OneSignal;
  }
}
