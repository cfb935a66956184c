import { TestBed } from '@angular/core/testing';
import { ToastController } from '@ionic/angular/toast-controller';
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

  toast.remove(toast.toasts()[0]);
  expect(toast.toasts()).toEqual([{ textOrTpl: 'Three' }]);
});

it('shows an overlay’s message by itself if the overlay can’t be downloaded', async () => {
  const lost = { create: () => Promise.reject(new Error('Lost')) };
  TestBed.overrideProvider(ToastController, { useValue: lost });
  const toast = TestBed.inject(ToastService);
  await toast.showDismissableOverlayToast('Invalid Receipt Number', 'ov-toast-danger', 8000);
  expect(toast.toasts()).toEqual([{ textOrTpl: 'Invalid Receipt Number', delay: 8000 }]);
});
