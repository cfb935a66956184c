import { Injectable, Injector, TemplateRef, Type, inject } from '@angular/core';
import type { NgbModal, NgbModalOptions, NgbModalRef } from '@ng-bootstrap/ng-bootstrap/modal';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { focusNewPage, focusPage } from '@app/core/navigation/focus-page';
import { ProgressService } from '@app/core/navigation/progress.service';
import { loadPart } from '@app/core/network/load-part';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { Observable } from 'rxjs';
import type { Bindings } from './opened-content.component';

/**
 * `injector` is the caller's, for a component that needs services of its page. With `windowClass: 'ov-sheet'`
 * the dialog rises from the bottom edge on phones.
 */
export interface DialogOptions extends Pick<
  NgbModalOptions,
  'backdrop' | 'injector' | 'keyboard' | 'modalDialogClass' | 'scrollable' | 'size' | 'windowClass'
> {
  /**
   * The browser's Back button leaves the dialog open. Without this it closes the dialog as Escape does, or as
   * the close icon does if Escape is disabled.
   */
  staysOnBack?: boolean;
  /** The browser's Back button leads to the page before, for a page that can't be used without an answer. */
  leavesOnBack?: boolean;
}

interface Doubt {
  /** Asked when everything is loaded, since there may be no reason to open the dialog by then. */
  unless: () => boolean;
}

/** What every dialog needs, whatever its content. */
const loadFrame = () =>
  Promise.all([
    import('@ng-bootstrap/ng-bootstrap/modal'),
    import('./opened-content.component'),
    import('./top-layer'),
  ]);

type Content<T> = Type<T> | Promise<Type<T>> | TemplateRef<unknown>;

export interface Dialog {
  /** The value that the dialog was closed with; undefined if the guest dismissed it. */
  result: Promise<unknown>;
  /** Emits when the dialog is closed with an answer, not when the guest dismisses it. */
  closed: Observable<unknown>;
  close(result?: unknown): void;
}

/**
 * Opens dialogs, which hold the keyboard's focus and return it. Their content closes them through
 * `NgbActiveModal`. The heading needs the id "dialog-title", which gives the dialog its name for screen
 * readers.
 */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly injector = inject(Injector);
  private readonly progress = inject(ProgressService);
  private readonly backButton = inject(BackButtonService);
  private readonly app = inject(AppRestartService);
  private modals: NgbModal | null = null;
  /** Open dialogs that the guest can leave without an answer. */
  private readonly optional = new Set<NgbModalRef>();
  /** The number of dialogs that are still loading. */
  private onTheirWay = 0;
  /** The number of dialogs in a row that couldn't be loaded. */
  private lost = 0;
  /** Dialogs wait for this. */
  ready: Promise<void> | null = null;

  /**
   * `open(import('./x').then((file) => file.X), { inputs: { distance }, on: { closed: () => ... } })` opens
   * content that still has to be downloaded.
   */
  open<T>(content: Content<T>, options: DialogOptions & Bindings<T> & Doubt): Promise<Dialog | null>;
  open<T>(content: Content<T>, options?: DialogOptions & Bindings<T>): Promise<Dialog>;
  async open<T>(
    content: Content<T>,
    {
      inputs,
      on,
      staysOnBack,
      leavesOnBack,
      unless,
      ...options
    }: DialogOptions & Bindings<T> & Partial<Doubt> = {},
  ): Promise<Dialog | null> {
    this.onTheirWay++;
    let parts;
    try {
      parts = await this.progress.during(Promise.all([content, loadFrame(), this.ready]));
      this.lost = 0;
    } catch (failure) {
      // The download of the first one can't be repeated here, so it may have been the connection.
      if (++this.lost > 1) await this.app.restartIfOutdated();
      throw failure;
    } finally {
      // Not sooner: until it opens, it counts for another dialog that arrives at the same moment.
      this.onTheirWay--;
    }
    if (unless?.()) return null;
    const [loaded, [{ NgbModal }, { OpenedContentComponent, openedWith }, { layOnTop }]] = parts;

    this.modals = this.injector.get(NgbModal);
    // Next to the toasts, since screen readers can't reach them from a dialog elsewhere.
    const container = document.querySelector<HTMLElement>('app-root') ?? document.body;
    const common = { container, centered: true, ariaLabelledBy: 'dialog-title', ...options };
    const opener = document.activeElement as HTMLElement;
    // The library would return the focus to a page that is still hidden, which Chrome then never hides again.
    opener.blur();
    const dialog =
      loaded instanceof TemplateRef
        ? this.modals.open(loaded, common)
        : this.modals.open(OpenedContentComponent, {
            ...common,
            injector: openedWith(loaded, { inputs, on } as Bindings<T>, options.injector ?? this.injector),
          });
    // The second tap of a double tap lands on the backdrop, and must not take the focus from the dialog.
    container
      .querySelector('ngb-modal-backdrop:last-of-type')
      ?.addEventListener('mousedown', (event) => event.preventDefault());
    const frame = container.querySelector<HTMLElement>('ngb-modal-window:last-of-type')!;
    layOnTop(frame, dialog, opener);
    const cover = {
      frame,
      dismiss: () => dialog.dismiss(),
      isForced: options.keyboard === false,
      stays: staysOnBack,
      leaves: leavesOnBack,
    };
    if (!cover.isForced) this.optional.add(dialog);
    this.backButton.opened(cover);
    const page = document.getElementById('main-content')?.lastElementChild;
    dialog.hidden.subscribe(() => {
      this.optional.delete(dialog);
      this.backButton.closed(cover);
      // The dialog returns the focus to its opener, which may be gone with its page, or belong to the bars.
      setTimeout(() => {
        if (this.modals?.hasOpenModals()) return;
        if (page?.isConnected) focusPage();
        else focusNewPage();
      });
    });
    return {
      result: dialog.result.catch(() => undefined),
      closed: dialog.closed,
      close: (result) => dialog.close(result),
    };
  }

  /**
   * Downloads a dialog ahead, so that it also opens when the connection is lost: `prepare(() =>
   * import('./x'))`.
   */
  prepare(content: () => Promise<unknown>): Observable<unknown> {
    return loadPart(() => Promise.all([content(), loadFrame()]));
  }

  /** Also true while a dialog is still loading. */
  hasOpen(): boolean {
    return this.onTheirWay > 0 || !!this.modals?.hasOpenModals();
  }

  closeAll(): void {
    this.modals?.dismissAll();
  }

  /** Keeps the dialogs open that the guest has to answer. */
  closeOptional(): void {
    this.optional.forEach((dialog) => dialog.dismiss());
  }
}
