import {
  Component,
  ElementRef,
  OnChanges,
  OnInit,
  SimpleChanges,
  afterRenderEffect,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { makeInert } from './make-inert';

const closedHeight = 62;

/**
 * A drawer at the bottom edge. The guest opens and closes it by tapping or dragging its handle. A tap beside
 * it and Escape also close it. While it is open, nothing else on the page can be reached.
 */
@Component({
  selector: 'app-drawer-wrapper',
  template: `
    <div role="presentation" class="backdrop" [class.shown]="isOpen()" [class.ov-tap-safe]="isOpen()">
      <div role="presentation" (click)="close()"></div>
    </div>
    <section [style.height.px]="height" [class.dragged]="draggedHeight()" [class.ov-tap-safe]="isOpen()">
      <button
        #handle
        type="button"
        [attr.aria-expanded]="isOpen()"
        (click)="flip()"
        (touchstart)="hold($event)"
        (touchmove)="hold($event); drag($event.touches[0].pageY)"
        (touchend)="hold($event); release()"
      >
        {{ title() }}
      </button>
      <div class="content" [inert]="!isOpen()"><ng-content /></div>
    </section>
  `,
  styleUrl: './drawer-wrapper.component.scss',
  host: { '(document:keydown.escape)': 'onEscape()' },
})
export class DrawerWrapperComponent implements OnChanges, OnInit {
  readonly title = input('Drawer Title');

  /** Each change of this value opens or closes the drawer. Without a value the drawer starts open. */
  readonly toggleCartSent = input<unknown>();

  private readonly handle = viewChild.required<ElementRef<HTMLElement>>('handle');

  private readonly openHeight = Math.round(window.innerHeight * 0.85);
  protected readonly isOpen = signal(false);
  protected readonly draggedHeight = signal<number | null>(null);
  private direction: 'up' | 'down' | null = null;
  private lastY: number | null = null;

  constructor() {
    const drawer: HTMLElement = inject(ElementRef).nativeElement;
    afterRenderEffect((onCleanup) => {
      if (!this.isOpen()) return;
      const covered = besides(drawer);
      if (covered.some((part) => part.contains(document.activeElement))) this.handle().nativeElement.focus();
      onCleanup(makeInert(covered));
    });
  }

  ngOnChanges({ toggleCartSent }: SimpleChanges): void {
    if (toggleCartSent) this.flip();
  }

  ngOnInit(): void {
    this.flip();
  }

  protected get height(): number {
    return this.draggedHeight() ?? (this.isOpen() ? this.openHeight : closedHeight);
  }

  protected flip(): void {
    if (this.isOpen()) this.close();
    else this.isOpen.set(true);
  }

  /** The focus stays on the drawer's handle. */
  protected close(): void {
    const { nativeElement: handle } = this.handle();
    if (handle.nextElementSibling?.contains(document.activeElement)) handle.focus();
    this.isOpen.set(false);
  }

  /** If a dialog lies over the drawer, Escape closes only the dialog. */
  protected onEscape(): void {
    if (!document.querySelector('[aria-modal]')) this.close();
  }

  /** Keeps the drag from scrolling the page or clicking. */
  protected hold(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
  }

  protected drag(y: number): void {
    if (this.lastY !== null) this.direction = y < this.lastY ? 'up' : 'down';
    this.lastY = y;
    this.draggedHeight.set(Math.max(window.innerHeight - y, closedHeight));
  }

  /** The drawer opens or closes in the direction in which the finger last moved. */
  protected release(): void {
    const opens = this.direction ? this.direction === 'up' : !this.isOpen();
    if (opens !== this.isOpen()) this.flip();
    this.draggedHeight.set(null);
    this.direction = null;
  }
}

/** Everything in the frame but the element and what it lies in. */
function besides(element: HTMLElement): HTMLElement[] {
  const parent = element.parentElement;
  if (!parent || element.id === 'root') return [];
  const others = [...parent.children].filter((each) => each !== element) as HTMLElement[];
  return [...others, ...besides(parent)];
}
