/*
 * Opens an alert if credentials are enrolled on the device, and removes them if the answer is
 * "No". "Yes" changes nothing.
 */
import { Injectable, inject } from '@angular/core';
import { CredentialsService } from '@app/core/platform/credentials.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { AlertController } from '@ionic/angular/alert-controller';

/** Asks who signs out of a phone app whether the phone may keep the way back in. */
@Injectable({ providedIn: 'root' })
export class KeepBiometrics {
  private readonly credentials = inject(CredentialsService);
  private readonly platform = inject(PlatformService);
  private readonly alerts = inject(AlertController);

  async ask(): Promise<void> {
    // With nothing enrolled there is nothing to keep, so ask() ends without an alert.
    if (!(await this.credentials.isEnrolled())) return;
    const alert = await this.alerts.create({
      mode: this.platform.name === 'ios' ? 'ios' : 'md',
      header: 'Keep Biometrics?',
      message: 'Would you like to keep your biometrics enabled for faster sign in?',
      backdropDismiss: false,
      buttons: [
        { text: 'No', role: 'cancel', handler: () => void this.credentials.remove() },
        { text: 'Yes' },
      ],
    });
    // Resolves once the alert is shown, not when it is answered. The removal starts later in the
    // button's handler.
    await alert.present();
  }
}
