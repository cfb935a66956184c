import { Injectable, inject } from '@angular/core';
import { ProviderError } from '@app/records/provider-error';
import { environment } from '@environments/environment';
import { hasPlugin } from './has-plugin';
import { PlatformService } from './platform.service';
import { ScriptLoaderService } from './script-loader.service';

/** The data that Facebook gives of an account. People may keep their e-mail address to themselves. */
export interface FacebookAccount {
  userID?: string;
  token?: string;
  email?: string;
}

/** Nobody can sign in with an account of which Facebook holds something back. */
export function wholeAccount({ userID, token, email }: FacebookAccount): Required<FacebookAccount> {
  if (userID && token && email) return { userID, token, email };
  throw new ProviderError('There was an error retrieving your info from Facebook. Please try again later.');
}

/** In milliseconds. Some browsers block Facebook in a way that leaves its script without an answer. */
const patience = 3000;

/** Facebook's own sign-in, for brands that have registered an app there. */
@Injectable({ providedIn: 'root' })
export class FacebookLoginService {
  private readonly isNative = inject(PlatformService).isNative;
  private readonly scripts = inject(ScriptLoaderService);
  /** Brands without an app at Facebook leave the plugin out of their phone apps. */
  readonly isMissing = this.isNative && !hasPlugin('FacebookLogin');
  private plugin?: Promise<typeof import('@capacitor-community/facebook-login') | null>;

  /** Must be called before the sign-in, since browsers open its window only right after a click. */
  prepare(appID: string): void {
    this.plugin = this.start(appID).catch(() => null);
  }

  /** Null if the guest cancels, or if Facebook can't be reached. */
  async logIn(): Promise<FacebookAccount | null> {
    try {
      const { FacebookLogin } = (await this.plugin)!;
      await FacebookLogin.login({ permissions: ['email'] });
      const { accessToken } = await FacebookLogin.getCurrentAccessToken();
      const { email } = await FacebookLogin.getProfile<{ email?: string }>({ fields: ['email'] });
      return { userID: accessToken?.userId, token: accessToken?.token, email };
    } catch (failure) {
      console.warn('Facebook sign-in:', failure);
      return null;
    }
  }

  /** Never keeps a member from signing out of the app. */
  async logOut(): Promise<void> {
    await Promise.race([this.endSession(), new Promise((resolve) => setTimeout(resolve, patience))]);
  }

  private async endSession(): Promise<void> {
    try {
      const { FacebookLogin } = (await this.plugin)!;
      const { accessToken } = await FacebookLogin.getCurrentAccessToken();
      if (accessToken) await FacebookLogin.logout();
    } catch {
      // This fails if nobody was signed in there.
    }
  }

  private async start(appId: string) {
    // The plugin looks for the script by this id.
    if (!this.isNative) await this.scripts.load(environment.facebookScript, 'fb');
    const module = await import('@capacitor-community/facebook-login');
    await module.FacebookLogin.initialize({ appId });
    return module;
  }
}
