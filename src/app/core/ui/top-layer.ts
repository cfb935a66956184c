import { focusPage } from '@app/core/navigation/focus-page';
import type { NgbModalRef } from '@ng-bootstrap/ng-bootstrap/modal';
import { merge } from 'rxjs';

const page = '#root, app-side-menu';
const sheet = 'ion-modal:not(.overlay-hidden)';
/** What can lie over the page, from the lowest to the highest. A dialog loses its `aria-modal` when it closes. */
const layers = [sheet, 'ngb-modal-window[aria-modal]', 'ion-alert'];
const popup = 'ngb-popover-window, ngb-tooltip-window';
const closingDialog = 'ngb-modal-window:not([aria-modal])';

/** Messages are heard and suggested addresses can be chosen, whatever lies on top. */
const always = 'app-toast, ion-toast, body > [role="status"], .pac-container';

/** With "true", nothing else would exist for Safari's readers, messages included. */
const strict = 'ngb-modal-window[aria-modal="true"], ion-alert [aria-modal="true"]';

/** What had the focus before each dialog, and before the one that it was in, as that may close first. */
const openers = new WeakMap<Element, HTMLElement[]>();

/** The dialogs' library hides everything around its last dialog, and later restores what it had found there. */
const library = new MutationObserver(readTopLayer);

document.addEventListener('focusin', keepFocusOnTop);
document.addEventListener('keydown', keepSheetBelow, { capture: true });

/** Leaves only the top layer to screen readers, or the page if nothing lies over it. */
export function readTopLayer(): void {
  const open = layers.flatMap(find);
  const top = open.at(-1);
  find(page).forEach((part) => hide(part, !!top));
  // Ionic would take the focus back into an open menu, and into a covered sheet.
  find('app-side-menu').forEach((menu) => (menu.inert = !!top));
  find(always).forEach((part) => hide(part, false));
  find(strict).forEach((layer) => layer.setAttribute('aria-modal', 'false'));
  for (const layer of open) {
    const isCovered = layer !== top;
    hide(layer, isCovered);
    layer.classList.toggle('ion-disable-focus-trap', isCovered);
    // The first heading with this id names every dialog.
    const title = layer.querySelector('[id$="dialog-title"]');
    if (title) title.id = isCovered ? 'covered-dialog-title' : 'dialog-title';
  }
}

/** Makes a dialog the top layer until it closes. Then its opener gets the focus. */
export function layOnTop(frame: HTMLElement, { closed, dismissed }: NgbModalRef, opener: HTMLElement): void {
  const around = opener.closest('ngb-modal-window');
  openers.set(frame, [opener, ...((around && openers.get(around)) ?? [])]);
  find('#root').forEach((root) => library.observe(root, { attributeFilter: ['aria-hidden'] }));
  readTopLayer();
  merge(closed, dismissed).subscribe(() =>
    // Whoever closes a dialog may open the next one at once.
    setTimeout(() => {
      frame.removeAttribute('aria-modal');
      hide(frame, true);
      readTopLayer();
      returnFocus(frame);
    }),
  );
}

function returnFocus(frame: Element): void {
  const opener = openers.get(frame)!.find((each) => each.isConnected && !each.closest(closingDialog));
  const focused = document.activeElement as HTMLElement;
  const isTaken = focused !== document.body && !focused.closest(closingDialog);
  if (isTaken || opener?.closest('[aria-hidden="true"]')) return;
  focused.blur();
  opener?.focus();
  focusPage();
}

/** Escape closes what lies on top, a list or hint included. Ionic would close a sheet below it, too. */
function keepSheetBelow({ key }: KeyboardEvent): void {
  const last = find(sheet).at(-1) as HTMLIonModalElement | undefined;
  const isOnTop = last === layers.flatMap(find).at(-1) && !find(popup).length;
  if (key !== 'Escape' || isOnTop || !last?.backdropDismiss) return;
  last.backdropDismiss = false;
  setTimeout(() => (last.backdropDismiss = true));
}

/** What lies below may ask for the focus, such as a dialog that opens below a question, or the opener of a sheet. */
function keepFocusOnTop({ target }: Event): void {
  const top = layers.flatMap(find).at(-1);
  if (!top || top.contains(target as Element) || !(target as Element).closest(`${page}, ${layers}`)) return;
  // A sheet asks for the focus while it is still sliding in.
  readTopLayer();
  // Of a sheet only its inner frame takes the focus.
  (top.shadowRoot?.querySelector<HTMLElement>('[role="dialog"]') ?? top).focus();
}

function find(selector: string): HTMLElement[] {
  return [...document.querySelectorAll<HTMLElement>(selector)];
}

function hide(element: Element, isHidden: boolean): void {
  if (isHidden === element.hasAttribute('aria-hidden')) return;
  if (isHidden) element.setAttribute('aria-hidden', 'true');
  else element.removeAttribute('aria-hidden');
}
