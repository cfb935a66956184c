import { Injectable } from '@angular/core';
import { hasPlugin } from './has-plugin';

/** The phone's own dialogs, for messages that must come before the system asks or does something. */
@Injectable({ providedIn: 'root' })
export class NativeDialogService {
  /** Resolves when the guest has closed the dialog. */
  async alert(title: string, message: string): Promise<void> {
    if (!hasPlugin('Dialog')) return alert(`${title}\n\n${message}`);
    const { Dialog } = await import('@capacitor/dialog');
    await Dialog.alert({ title, message });
  }
}
