import { Component, Input, OnInit } from '@angular/core';

const closedHeight = 62;

/** A drawer at the bottom edge that the guest opens and closes by its handle: with a tap, or dragging it. */
@Component({
  selector: 'app-drawer-wrapper',
  template: `
    <button
      type="button"
      [attr.aria-expanded]="isOpen"
      (click)="flip()"
      (touchstart)="hold($event)"
      (touchmove)="hold($event); drag($event.touches[0].pageY)"
      (touchend)="hold($event); release()"
    >
      {{ title }}
    </button>
    <div class="content" [inert]="!isOpen"><ng-content /></div>
  `,
  styleUrl: './drawer-wrapper.component.scss',
  host: { '[style.height.px]': 'height', '[class.dragged]': 'draggedHeight' },
})
export class DrawerWrapperComponent implements OnInit {
  @Input() title = 'Drawer Title';

  /** Every change opens the closed drawer and closes the open one. A drawer that is given none starts open. */
  @Input() set toggleCartSent(_: unknown) {
    this.flip();
  }

  private readonly openHeight = Math.round(window.innerHeight * 0.85);
  protected isOpen = false;
  protected draggedHeight: number | null = null;
  private direction: 'up' | 'down' | null = null;
  private lastY: number | null = null;

  ngOnInit(): void {
    this.flip();
  }

  protected get height(): number {
    return this.draggedHeight ?? (this.isOpen ? this.openHeight : closedHeight);
  }

  protected flip(): void {
    this.isOpen = !this.isOpen;
  }

  /** Neither scrolls the page under the finger nor clicks. */
  protected hold(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
  }

  protected drag(y: number): void {
    if (this.lastY !== null) this.direction = y < this.lastY ? 'up' : 'down';
    this.lastY = y;
    this.draggedHeight = Math.max(window.innerHeight - y, closedHeight);
  }

  /** Goes on where the finger last moved, however short its way. */
  protected release(): void {
    this.isOpen = this.direction ? this.direction === 'up' : !this.isOpen;
    this.draggedHeight = null;
    this.direction = null;
  }
}
