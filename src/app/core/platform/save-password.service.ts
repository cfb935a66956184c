import { Injectable, inject } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';
import { PlatformService } from './platform.service';

interface SavePasswordPlugin {
  promptDialog(credentials: { username: string; password: string; url: string }): Promise<void>;
}

const plugin = registerPlugin<SavePasswordPlugin>('SavePassword');

/** Makes iOS offer to save a password. Browsers and Android do so by themselves. */
@Injectable({ providedIn: 'root' })
export class SavePasswordService {
  private readonly platform = inject(PlatformService);

  /** Resolves when the member has answered. */
  async offerToSave(username: string, password: string): Promise<void> {
    if (this.platform.name !== 'ios' || !hasPlugin('SavePassword')) return;
    const { nativeShellConfig } = await import('../../../native-shell.config');
    const url = nativeShellConfig.server.hostname;
    await plugin.promptDialog({ username, password, url }).catch(() => {});
  }
}
