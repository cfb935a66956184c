import {
  Component,
  ElementRef,
  ViewEncapsulation,
  afterEveryRender,
  afterNextRender,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/**
 * The frame of a dialog: a close button, a heading, the content, and a `<footer>` with the guest's answers.
 * An element marked `picture` stands above the heading.
 */
@Component({
  selector: 'app-dialog',
  template: `
    @if (hasClose()) {
      <button type="button" class="ov-icon-btn" aria-label="Close" (click)="close()">
        <i class="bi bi-x-circle" aria-hidden="true"></i>
      </button>
    }
    <ng-content select="[picture]" />
    <!-- Once the focus has left it, Tab passes it by. -->
    <h2
      #title
      id="dialog-title"
      tabindex="0"
      [textContent]="heading()"
      (focus)="title.tabIndex = 0"
      (blur)="title.tabIndex = -1"
    ></h2>
    <ng-content />
  `,
  styleUrl: './dialog.component.scss',
  // The styles have to reach the projected content, too.
  encapsulation: ViewEncapsulation.None,
})
export class DialogComponent {
  readonly heading = input.required<string>();
  /** Without a close button the guest has to choose one of the answers. */
  readonly hasClose = input(true);
  /** The guest closes the dialog without an answer. */
  readonly closeClick = output<void>();

  private readonly modal = inject(NgbActiveModal);
  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');

  constructor() {
    afterNextRender(() => this.title().nativeElement.focus());
    // If the focused element disappears in the next step of a dialog, the heading gets the focus.
    afterEveryRender(() => {
      const title = this.title().nativeElement;
      if (document.activeElement === document.body && !title.closest('[aria-hidden]')) title.focus();
    });
  }

  protected close(): void {
    this.closeClick.emit();
    this.modal.close('Close click');
  }
}
