import { Injectable, inject } from '@angular/core';
import { BiometryKind, BiometryService } from '@app/core/platform/biometry.service';
import { Credentials, CredentialsService } from '@app/core/platform/credentials.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ToastService } from '@app/core/messages/toast.service';
import { QuestionService } from '@app/core/ui/question.service';

/** Lets members of phone apps sign in by finger or face. */
@Injectable({ providedIn: 'root' })
export class BiometricSignIn {
  private readonly biometry = inject(BiometryService);
  private readonly credentials = inject(CredentialsService);
  private readonly platform = inject(PlatformService);
  private readonly toast = inject(ToastService);
  private readonly questions = inject(QuestionService);

  /** Resolves when the question is on screen, with what it asks about; null when there is nothing to ask. */
  async offer(email: string, password: string): Promise<BiometryKind | null> {
    const kind = await this.biometry.getKind();
    if (!kind || (await this.credentials.isEnrolled())) return null;

    await this.questions.ask({
      mode: this.platform.name === 'ios' ? 'ios' : 'md',
      message: `Would you like to use ${kind} to sign in next time?`,
      buttons: [
        { text: 'No', role: 'cancel' },
        { text: 'Yes', handler: () => void this.enrol(email, password) },
      ],
    });
    return kind;
  }

  /** For who signs out: resolves when the question is on screen, or when there is nothing to ask about. */
  async offerToForget(): Promise<void> {
    if (!(await this.credentials.isEnrolled())) return;
    await this.questions.ask({
      mode: this.platform.name === 'ios' ? 'ios' : 'md',
      header: 'Keep Biometrics?',
      message: 'Would you like to keep your biometrics enabled for faster sign in?',
      backdropDismiss: false,
      buttons: [
        { text: 'No', role: 'cancel', handler: () => void this.credentials.remove() },
        { text: 'Yes' },
      ],
    });
  }

  /** A member may have a new password since the phone was told the old one. */
  async renew(email: string, password: string): Promise<void> {
    if (!(await this.credentials.isEnrolled())) return;
    const stored = await this.credentials.read();
    if (stored?.username.toLowerCase() !== email.toLowerCase() || stored.password === password) return;
    await this.credentials.save(email, password);
  }

  /** With what to sign in again once the phone has recognised its owner. Null when there is nothing, or it can't tell. */
  async recall(useKind: (kind: BiometryKind | null) => void): Promise<Credentials | null> {
    if (!(await this.credentials.isEnrolled())) return null;
    try {
      useKind(await this.biometry.getKind());
      await this.biometry.authenticate();
    } catch {
      this.toast.danger('Biometric authentication failed. Please login manually.');
      return null;
    }
    const stored = await this.credentials.read().catch(() => null);
    if (stored) return stored;
    await this.credentials.remove().catch(() => {});
    this.toast.danger('Sign in failed. Please try again manually.');
    return null;
  }

  private async enrol(email: string, password: string): Promise<void> {
    try {
      await this.biometry.authenticate();
      await this.credentials.save(email, password);
    } catch {
      this.toast.danger('Biometric authentication failed. Unable to save credentials.');
    }
  }
}
