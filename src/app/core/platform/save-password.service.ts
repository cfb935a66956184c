import { Injectable, inject } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

/** Part of the iOS app's project. */
interface SavePasswordPlugin {
  promptDialog(credentials: { username: string; password: string }): Promise<void>;
}

const plugin = registerPlugin<SavePasswordPlugin>('SavePassword');

/** Makes iOS offer to save a password. Browsers and Android do so by themselves. */
@Injectable({ providedIn: 'root' })
export class SavePasswordService {
  private readonly platform = inject(PlatformService);

  /** Resolves when the member has answered. */
  async offerToSave(username: string, password: string): Promise<void> {
    if (this.platform.name !== 'ios') return;
    await plugin.promptDialog({ username, password }).catch(() => {});
  }
}
