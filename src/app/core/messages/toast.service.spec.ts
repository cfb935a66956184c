/*
 * Checks which toasts stay on screen as others arrive, and that an overlay's message still shows
 * without the overlay.
 */
import { TestBed } from '@angular/core/testing';
import { ToastController } from '@ionic/angular/toast-controller';
import { toasts } from '@testing/toasts';
import { ToastService } from './toast.service';

it('keeps two toasts on screen', () => {
  const toast = TestBed.inject(ToastService);
  toast.danger('One');
  toast.info('Two', 1000);
  toast.standard('Three');
  expect(toast.toasts()).toEqual([
    { textOrTpl: 'Two', classname: 'bg-info text-light', delay: 1000 },
    { textOrTpl: 'Three' },
  ]);

  // remove() compares by identity, so it needs the very object from the list, not an equal one.
  toast.remove(toast.toasts()[0]);
  expect(toast.toasts()).toEqual([{ textOrTpl: 'Three' }]);
});

it('first takes away a toast without a time of its own, else the oldest', () => {
  const toast = TestBed.inject(ToastService);
  // An exclamation mark gives a toast its own 9000 ms. 'E' therefore pushes out the newer 'D' and
  // keeps 'Ask!', but at 'F' both toasts are timed and the older 'Ask!' goes.
  const shown = ['A', 'B', 'C', 'Ask!', 'D', 'E', 'Wait!', 'F'].map((text) => {
    toast.info(text, text.endsWith('!') ? 9000 : undefined);
    return toasts().join();
  });
  expect(shown).toEqual(['A', 'A,B', 'B,C', 'C,Ask!', 'Ask!,D', 'Ask!,E', 'Ask!,Wait!', 'Wait!,F']);
});

it('shows an overlay’s message by itself if the overlay can’t be downloaded', async () => {
  // The rejected create() ends in the same catch as a failed import.
  const lost = { create: () => Promise.reject(new Error('Lost')) };
  TestBed.overrideProvider(ToastController, { useValue: lost });
  const toast = TestBed.inject(ToastService);
  await toast.showDismissableOverlayToast('Invalid Receipt Number', 'ov-toast-danger', 8000);
  expect(toast.toasts()).toEqual([{ textOrTpl: 'Invalid Receipt Number', delay: 8000 }]);
});
