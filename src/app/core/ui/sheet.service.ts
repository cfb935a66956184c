import { EnvironmentInjector, Injectable, Type, createEnvironmentInjector, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import './ionic';

interface SheetOptions {
  /** Values of the component's inputs. */
  componentProps?: object;
  cssClass?: string;
  showBackdrop?: boolean;
  /** A tap beside the sheet closes it, unless false. */
  backdropDismiss?: boolean;
  /** The sheet closes the phone's keyboard, unless false. */
  keyboardClose?: boolean;
}

/** Slides a component in from the bottom edge. Loads Ionic, so import it only where something loads on demand. */
@Injectable({ providedIn: 'root' })
export class SheetService {
  private readonly modals = createEnvironmentInjector(
    [provideIonicAngular()],
    inject(EnvironmentInjector),
  ).get(ModalController);

  async open(component: Type<unknown>, options: SheetOptions = {}): Promise<void> {
    const modal = await this.modals.create({ component, mode: 'ios', ...options });
    modal.present();
  }

  /** The latest one. */
  async close(): Promise<void> {
    await this.modals.dismiss();
  }
}
