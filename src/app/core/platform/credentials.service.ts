import { Injectable } from '@angular/core';
import { SecureStorage } from '@aparajita/capacitor-secure-storage';
import { hasPlugin } from './has-plugin';

const keys = { enrolled: 'auth.biometrics', username: 'auth.username', password: 'auth.password' };

export interface Credentials {
  username: string;
  password: string;
}

/**
 * Keeps a member's password on the phone, to sign in again once the phone has recognised its owner. Browsers
 * keep nothing.
 */
@Injectable({ providedIn: 'root' })
export class CredentialsService {
  private readonly isSafe = hasPlugin('SecureStorage');

  async isEnrolled(): Promise<boolean> {
    return this.isSafe && !!(await SecureStorage.getItem(keys.enrolled));
  }

  /** If one value can't be saved, none is kept. */
  async save(username: string, password: string): Promise<void> {
    if (!this.isSafe) return;
    try {
      await SecureStorage.setItem(keys.username, username);
      await SecureStorage.setItem(keys.password, password);
      await SecureStorage.setItem(keys.enrolled, 'true');
    } catch (error) {
      await this.remove();
      throw error;
    }
  }

  /** Null unless both values are there. */
  async read(): Promise<Credentials | null> {
    if (!this.isSafe) return null;
    const username = await SecureStorage.getItem(keys.username);
    const password = await SecureStorage.getItem(keys.password);
    return username && password ? { username, password } : null;
  }

  async remove(): Promise<void> {
    if (this.isSafe) await Promise.all(Object.values(keys).map((key) => SecureStorage.removeItem(key)));
  }
}
