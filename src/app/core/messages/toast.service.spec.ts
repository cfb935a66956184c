import { TestBed } from '@angular/core/testing';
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
