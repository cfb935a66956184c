import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { focusPage } from '@app/core/navigation/focus-page';
import { AlertController } from '@ionic/angular/alert-controller';
import type { AlertOptions } from '@ionic/core/components';
import { filter } from 'rxjs';
import { readTopLayer } from './top-layer';

/**
 * Asks short questions in the look of the phone. It loads Ionic, so import it only in files that load on
 * demand.
 */
@Injectable({ providedIn: 'root' })
export class QuestionService {
  private readonly alerts = inject(AlertController);
  private readonly backButton = inject(BackButtonService);
  private readonly router = inject(Router);

  /** Resolves when the question is on screen. Unless `backdropDismiss` is false, Back closes it. */
  async ask(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const question = await this.alerts.create(options);
    const cover = {
      frame: question,
      dismiss: () => question.dismiss(),
      isForced: options.backdropDismiss === false,
    };
    this.backButton.opened(cover);
    // Who signs in or out may get to another page meanwhile, and the question now lies over that one.
    const moves = this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => {
      this.backButton.closed(cover);
      this.backButton.opened(cover);
    });
    question.onDidDismiss().then(() => {
      moves.unsubscribe();
      this.backButton.closed(cover);
      readTopLayer();
      // What had the focus may be gone with its page.
      setTimeout(focusPage);
    });
    await question.present();
    readTopLayer();
    return question;
  }
}
