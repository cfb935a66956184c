import { Injectable } from '@angular/core';
import { AppleSignInResponse } from '@app/records/apple-sign-in-response';
import type { SignInWithApplePlugin } from '@capacitor-community/apple-sign-in';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

export interface AppleAuthorization {
  response: AppleSignInResponse;
  redirectURI: string;
}

const plugin = registerPlugin<SignInWithApplePlugin>('SignInWithApple');

/** Sign in with Apple, which is part of iOS. */
@Injectable({ providedIn: 'root' })
export class AppleSignInService {
  readonly isMissing = !hasPlugin('SignInWithApple');

  /** Null if the guest cancels, or if the device has no such sign-in. */
  async authorize(): Promise<AppleAuthorization | null> {
    const { nativeShellConfig } = await import('../../../native-shell.config');
    const { appId, server } = nativeShellConfig;
    const redirectURI = `${server.hostname}/login`;
    const state = crypto.getRandomValues(new Uint32Array(4)).join('');
    try {
      const response = await plugin.authorize({ clientId: appId, redirectURI, scopes: 'name email', state });
      return { response, redirectURI };
    } catch (failure) {
      console.warn('Sign in with Apple:', failure);
      return null;
    }
  }
}
