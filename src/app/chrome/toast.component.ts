import { NgTemplateOutlet } from '@angular/common';
import { Component, DoCheck, ElementRef, TemplateRef, inject } from '@angular/core';
import { ToastMessage, ToastService, untilTouched } from '@app/core/messages/toast.service';

/** In milliseconds. */
const usualDelay = 5000;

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
export class ToastComponent implements DoCheck {
  protected readonly service = inject(ToastService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly timed = new WeakSet<ToastMessage>();

  ngDoCheck(): void {
    for (const toast of this.service.toasts()) {
      if (!this.timed.has(toast)) {
        this.timed.add(toast);
        const bars = document.querySelector('header')?.getBoundingClientRect().bottom ?? 0;
        this.host.style.setProperty('--bars', `${bars}px`);
        const remove = () => this.service.remove(toast);
        if (toast.delay === untilTouched) addEventListener('pointerdown', remove, { once: true });
        else setTimeout(remove, toast.delay || usualDelay);
      }
    }
    // An open dialog hides everything else from screen readers, but toasts must be read out all the same.
    this.host.removeAttribute('aria-hidden');
  }

  protected isTemplate(toast: ToastMessage): toast is ToastMessage & { textOrTpl: TemplateRef<unknown> } {
    return toast.textOrTpl instanceof TemplateRef;
  }
}
