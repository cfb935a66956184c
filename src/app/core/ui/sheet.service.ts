import {
  EnvironmentInjector,
  Injectable,
  Injector,
  Type,
  createEnvironmentInjector,
  inject,
} from '@angular/core';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { focusPage } from '@app/core/navigation/focus-page';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import './ionic';
import { Bindings, OpenedContentComponent, openedWith } from './opened-content.component';
import { readTopLayer } from './top-layer';

interface SheetOptions {
  /** The name that screen readers read out. */
  name: string;
  /** The caller's injector, for content that needs services of its page. */
  injector?: Injector;
  cssClass?: string;
  showBackdrop?: boolean;
  /** Unless false, a tap beside the sheet closes it. */
  backdropDismiss?: boolean;
  /** Unless false, opening the sheet closes the phone's keyboard. */
  keyboardClose?: boolean;
  /** It lies as a card on the sheet below, which stays visible behind it. */
  isStacked?: boolean;
}

/**
 * Opens a component in a sheet from the bottom edge. It loads Ionic, so import it only in files that load on
 * demand.
 */
@Injectable({ providedIn: 'root' })
export class SheetService {
  private readonly injector = inject(Injector);
  private readonly backButton = inject(BackButtonService);
  private readonly modals = createEnvironmentInjector(
    [provideIonicAngular()],
    inject(EnvironmentInjector),
  ).get(ModalController);
  /** Sheets that are about to appear. The second tap of a double tap opens none of them again. */
  private readonly opening = new Set<Type<unknown>>();
  private lastShown: Promise<void> = Promise.resolve();
  /** Open sheets. */
  private readonly sheets = new Map<Type<unknown>, HTMLIonModalElement>();

  async open<T>(content: Type<T>, options: SheetOptions & Bindings<T>): Promise<void> {
    if (this.opening.has(content) || this.sheets.has(content)) return;
    this.opening.add(content);
    const shown = this.show(content, options).finally(() => this.opening.delete(content));
    this.lastShown = shown.catch(() => void this.sheets.delete(content));
    await shown;
  }

  /** Closes the sheet that was opened last, or the one with this content if it is still open. */
  async close(content?: Type<unknown>): Promise<void> {
    // A sheet can't be closed while it is still sliding in.
    await this.lastShown;
    await (content ? this.sheets.get(content)?.dismiss() : this.modals.dismiss());
  }

  private async show<T>(
    content: Type<T>,
    { name, inputs, on, injector = this.injector, isStacked, ...options }: SheetOptions & Bindings<T>,
  ): Promise<void> {
    const modal = await this.modals.create({
      component: OpenedContentComponent,
      injector: openedWith(content, { inputs, on } as Bindings<T>, injector),
      mode: 'ios',
      htmlAttributes: { 'aria-label': name },
      presentingElement: isStacked ? await this.modals.getTop() : undefined,
      ...options,
    });
    const cover = {
      frame: modal,
      dismiss: () => modal.dismiss(),
      isForced: options.backdropDismiss === false,
    };
    this.sheets.set(content, modal);
    modal.onWillDismiss().then(() => this.sheets.delete(content));
    modal.onDidDismiss().then(() => {
      this.backButton.closed(cover);
      readTopLayer();
      // If the sheet's opener is gone with its page, the new page gets the focus.
      setTimeout(focusPage);
    });
    // The sheet has to be known before it has slid in, or the Back button would leave the page below it.
    this.backButton.opened(cover);
    await modal.present();
    readTopLayer();
  }
}
