import { Injectable } from '@angular/core';

/** The phone's own dialogs, for what must be said before the system asks or acts. */
@Injectable({ providedIn: 'root' })
export class NativeDialogService {
  /** Resolves once the guest has closed it. */
  async alert(title: string, message: string): Promise<void> {
    const { Dialog } = await import('@capacitor/dialog');
    await Dialog.alert({ title, message });
  }
}
