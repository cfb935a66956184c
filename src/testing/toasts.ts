import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';

/** The texts of the toasts that the guest sees. */
export const toasts = () =>
  TestBed.inject(ToastService)
    .toasts()
    .map(({ textOrTpl }) => textOrTpl as string);
