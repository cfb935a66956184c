/*
 * Asks whether to keep the e-mail address and password for biometric sign-in, and stores them once
 * the owner has been recognised. The offer ends when the question is on screen; the Yes button
 * starts the enrolment, which runs on by itself and reports a failure only as a toast.
 */
import { Injectable, inject } from '@angular/core';
import { BiometryKind, BiometryService } from '@app/core/platform/biometry.service';
import { CredentialsService } from '@app/core/platform/credentials.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { ToastService } from '@app/core/messages/toast.service';
import { AlertController } from '@ionic/angular/alert-controller';

/** Offers members to sign in by finger or face next time. */
@Injectable({ providedIn: 'root' })
export class BiometricEnrolment {
  private readonly biometry = inject(BiometryService);
  private readonly credentials = inject(CredentialsService);
  private readonly platform = inject(PlatformService);
  private readonly toast = inject(ToastService);
  private readonly alerts = inject(AlertController);

  /** Resolves when the question is on screen, with what it asks about; null when there is nothing to ask. */
  async offer(email: string, password: string): Promise<BiometryKind | null> {
    const kind = await this.biometry.getKind();
    // A device without biometrics is ruled out first, so the stored credentials are looked up only
    // where they could be of use.
    if (!kind || (await this.credentials.isEnrolled())) return null;

    const alert = await this.alerts.create({
      mode: this.platform.name === 'ios' ? 'ios' : 'md',
      message: `Would you like to use ${kind} to sign in next time?`,
      buttons: [
        { text: 'No', role: 'cancel' },
        { text: 'Yes', handler: () => void this.enrol(email, password) },
      ],
    });
    await alert.present();
    return kind;
  }

  private async enrol(email: string, password: string): Promise<void> {
    try {
      // Has to come before saving: a rejection skips the next line, so nothing is stored for
      // somebody who isn't recognised.
      await this.biometry.authenticate();
      await this.credentials.save(email, password);
    } catch {
      this.toast.danger('Biometric authentication failed. Unable to save credentials.');
    }
  }
}
