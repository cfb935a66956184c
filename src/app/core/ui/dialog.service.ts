import { Injectable, Injector, TemplateRef, Type, inject } from '@angular/core';
import type { NgbModal, NgbModalOptions, NgbModalRef } from '@ng-bootstrap/ng-bootstrap/modal';
import { focusPage } from '@app/core/navigation/focus-page';
import { ProgressService } from '@app/core/navigation/progress.service';
import { Observable } from 'rxjs';
import type { Bindings } from './opened-content.component';

/**
 * `injector`: the caller's, for a component that needs what only its page provides.
 * `windowClass: 'ov-sheet'`: rises from the bottom edge on phones.
 */
export interface DialogOptions extends Pick<
  NgbModalOptions,
  'backdrop' | 'injector' | 'keyboard' | 'modalDialogClass' | 'scrollable' | 'size' | 'windowClass'
> {
  /** The browser's Back button leaves it open. Others close like with Escape, forced ones like with their icon. */
  staysOnBack?: boolean;
}

interface Doubt {
  /** Asked once everything is loaded: meanwhile it may have become pointless to open the dialog. */
  unless: () => boolean;
}

type Content<T> = Type<T> | Promise<Type<T>> | TemplateRef<unknown>;

export interface Dialog {
  /** What the dialog was closed with; undefined when the guest dismissed it. */
  result: Promise<unknown>;
  /** Emits only when it was closed, not when the guest dismissed it. */
  closed: Observable<unknown>;
  close(result?: unknown): void;
}

/**
 * Opens dialogs over everything else, which hold the keyboard's focus and give it back. A content closes itself
 * through `NgbActiveModal`. Its heading has the id "dialog-title", which names the dialog to screen readers.
 */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly injector = inject(Injector);
  private readonly progress = inject(ProgressService);
  private modals: NgbModal | null = null;
  /** The open ones that the guest can leave without an answer. */
  private readonly optional = new Set<NgbModalRef>();
  /** How many are still being loaded. */
  private onTheirWay = 0;

  /**
   * `open(import('./x').then((file) => file.X), { inputs: { distance }, on: { closed: () => ... } })`: content that
   * is only needed here can still be on its way.
   */
  open<T>(content: Content<T>, options: DialogOptions & Bindings<T> & Doubt): Promise<Dialog | null>;
  open<T>(content: Content<T>, options?: DialogOptions & Bindings<T>): Promise<Dialog>;
  async open<T>(
    content: Content<T>,
    { inputs, on, staysOnBack, unless, ...options }: DialogOptions & Bindings<T> & Partial<Doubt> = {},
  ): Promise<Dialog | null> {
    this.onTheirWay++;
    const [loaded, { NgbModal }, { OpenedContentComponent, openedWith }, { BackButtonService }] =
      await this.progress
        .during(
          Promise.all([
            content,
            import('@ng-bootstrap/ng-bootstrap/modal'),
            import('./opened-content.component'),
            import('@app/core/navigation/back-button.service'),
          ]),
        )
        .finally(() => this.onTheirWay--);
    if (unless?.()) return null;

    this.modals = this.injector.get(NgbModal);
    // Beside the toasts, which screen readers could not reach from a dialog elsewhere.
    const container = document.querySelector<HTMLElement>('app-root') ?? document.body;
    const common = { container, centered: true, ariaLabelledBy: 'dialog-title', ...options };
    const dialog =
      loaded instanceof TemplateRef
        ? this.modals.open(loaded, common)
        : this.modals.open(OpenedContentComponent, {
            ...common,
            injector: openedWith(loaded, { inputs, on } as Bindings<T>, options.injector ?? this.injector),
          });
    // The second tap of a double tap lands there, and leaves the focus in the dialog.
    container
      .querySelector('ngb-modal-backdrop:last-of-type')
      ?.addEventListener('mousedown', (event) => event.preventDefault());
    const cover = {
      frame: container.querySelector('ngb-modal-window:last-of-type')!,
      dismiss: () => dialog.dismiss(),
      isForced: options.keyboard === false,
      stays: staysOnBack,
    };
    if (!cover.isForced) this.optional.add(dialog);
    const backButton = this.injector.get(BackButtonService);
    backButton.opened(cover);
    dialog.hidden.subscribe(() => {
      this.optional.delete(dialog);
      backButton.closed(cover);
      // What had the focus before may be gone with its page.
      setTimeout(focusPage);
    });
    return {
      result: dialog.result.catch(() => undefined),
      closed: dialog.closed,
      close: (result) => dialog.close(result),
    };
  }

  /** Also one that is about to open. */
  hasOpen(): boolean {
    return this.onTheirWay > 0 || !!this.modals?.hasOpenModals();
  }

  closeAll(): void {
    this.modals?.dismissAll();
  }

  /** Leaves open what the guest has to answer. */
  closeOptional(): void {
    this.optional.forEach((dialog) => dialog.dismiss());
  }
}
