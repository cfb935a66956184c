import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, TemplateRef, effect, inject } from '@angular/core';
import { ToastMessage, ToastService, untilTouched } from '@app/core/messages/toast.service';
import { filter, fromEvent, merge, take } from 'rxjs';

/** In milliseconds. */
const usualDelay = 5000;

/**
 * Taps and keys, also keys that a dialog keeps to itself. A held one may have brought the toast, and Ctrl and the like
 * are for the screen reader that is reading it.
 */
const touches$ = merge(
  fromEvent(window, 'pointerdown'),
  fromEvent<KeyboardEvent>(window, 'keydown', { capture: true }).pipe(
    filter(({ repeat, ctrlKey, altKey, metaKey }) => !(repeat || ctrlKey || altKey || metaKey)),
  ),
);

/** Short messages above everything else. They disappear after a while, or with a tap. */
@Component({
  selector: 'app-toast',
  imports: [NgTemplateOutlet],
  template: `
    @for (toast of service.toasts(); track toast) {
      <div role="presentation" class="toast {{ toast.classname }}" (click)="service.remove(toast)">
        @if (isTemplate(toast)) {
          <ng-container [ngTemplateOutlet]="toast.textOrTpl" />
        } @else {
          {{ toast.textOrTpl }}
        }
      </div>
    }
  `,
  styleUrl: './toast.component.scss',
})
export class ToastComponent {
  protected readonly service = inject(ToastService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly timed = new WeakSet<ToastMessage>();

  constructor() {
    effect(() => this.service.toasts().forEach((toast) => this.time(toast)));
  }

  protected isTemplate(toast: ToastMessage): toast is ToastMessage & { textOrTpl: TemplateRef<unknown> } {
    return toast.textOrTpl instanceof TemplateRef;
  }

  private time(toast: ToastMessage): void {
    if (this.timed.has(toast)) return;
    this.timed.add(toast);
    const bars = document.querySelector('header')?.getBoundingClientRect().bottom ?? 0;
    this.host.style.setProperty('--bars', `${bars}px`);
    const remove = () => this.service.remove(toast);
    if (toast.delay === untilTouched) touches$.pipe(take(1)).subscribe(remove);
    else setTimeout(remove, toast.delay || usualDelay);
  }
}
