import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, TemplateRef, contentChild, input, signal, viewChild } from '@angular/core';

/** In pixels. A finger that moves less is pressing, not swiping. */
const swipeStart = 8;

/**
 * A row that moves by swiping, or with its arrows, and begins again after its last cell. The content is an
 * `<ng-template let-item>` for one cell. The variables `--cell-width` and `--cell-gap` give their
 * width and the space between them. With `--row-padding` the row also runs over the page's padding, to the edges of
 * the screen.
 */
@Component({
  selector: 'app-carousel',
  imports: [NgTemplateOutlet],
  template: `
    @if (hasArrows()) {
      <button type="button" class="ov-icon-btn" aria-label="Previous" (click)="move(-1)">
        <i class="bi bi-chevron-left" aria-hidden="true"></i>
      </button>
    }
    <ul
      #row
      [class.moved]="hasMoved()"
      [class.dragged]="isDragged()"
      [style.--position]="position()"
      [style.--count]="items().length"
      (pointerdown)="press($event)"
      (pointermove)="drag($event)"
      (pointerup)="release()"
      (pointercancel)="release()"
      (dragstart)="$event.preventDefault()"
    >
      @for (item of items(); track $index) {
        <li [style.--index]="$index" (focusin)="reveal($index)">
          <ng-container [ngTemplateOutlet]="cell()" [ngTemplateOutletContext]="{ $implicit: item }" />
        </li>
      }
    </ul>
    @if (hasArrows()) {
      <button type="button" class="ov-icon-btn" aria-label="Next" (click)="move(1)">
        <i class="bi bi-chevron-right" aria-hidden="true"></i>
      </button>
    }
    @if (hasDots() && items().length > 1) {
      <div class="dots" aria-hidden="true">
        @for (item of items(); track $index) {
          <i [class.active]="$index === current"></i>
        }
      </div>
    }
  `,
  styleUrl: './carousel.component.scss',
  host: { '(window:resize)': 'settle()' },
})
export class CarouselComponent<T> {
  readonly items = input.required<readonly T[]>();
  readonly hasArrows = input(true);
  readonly hasDots = input(false);

  protected readonly cell = contentChild.required<TemplateRef<{ $implicit: T }>>(TemplateRef);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');

  /** How many cells the row has moved on. While the guest is swiping this is a fraction. */
  protected readonly position = signal(0);
  protected readonly hasMoved = signal(false);
  protected readonly isDragged = signal(false);
  private swipe: { x: number; position: number } | null = null;

  protected get current(): number {
    return this.wrap(Math.round(this.position()));
  }

  protected move(cells: number): void {
    if (this.isComplete) return;
    this.hasMoved.set(true);
    this.position.update((position) => Math.round(position) + cells);
  }

  /** Shows the cell that the keyboard has reached. */
  protected reveal(index: number): void {
    const distance = this.wrap(index - this.position());
    if (distance > this.measure().visibleCells - 1) this.move(distance);
  }

  protected press({ clientX, isPrimary }: PointerEvent): void {
    if (isPrimary && !this.isComplete) this.swipe = { x: clientX, position: this.position() };
  }

  protected drag({ clientX, pointerId }: PointerEvent): void {
    if (!this.swipe) return;
    const distance = this.swipe.x - clientX;
    if (!this.isDragged()) {
      if (Math.abs(distance) < swipeStart) return;
      this.isDragged.set(true);
      this.hasMoved.set(true);
      // The row now gets the click at the end of the swipe, instead of the card below the finger.
      this.row().nativeElement.setPointerCapture(pointerId);
    }
    this.position.set(this.swipe.position + distance / this.measure().cellWidth);
  }

  protected release(): void {
    if (this.swipe && this.isDragged()) {
      const moved = this.position() - this.swipe.position;
      // A short swipe is enough for the next cell.
      const cells = Math.abs(moved) < 0.1 ? 0 : Math.sign(moved) * Math.max(1, Math.round(Math.abs(moved)));
      this.position.set(this.swipe.position + cells);
    }
    this.swipe = null;
    this.isDragged.set(false);
  }

  /** In a window that has grown wide all cells may be in view, and stay where they are. */
  protected settle(): void {
    if (!this.isComplete) return;
    this.position.set(0);
    this.hasMoved.set(false);
  }

  /** All cells are in view. */
  private get isComplete(): boolean {
    return this.items().length <= this.measure().visibleCells;
  }

  /** The width of a cell with the space beside it, and how many of them are in view. */
  private measure(): { cellWidth: number; visibleCells: number } {
    const { nativeElement: row } = this.row();
    const style = getComputedStyle(row);
    const gap = parseFloat(style.columnGap);
    const cellWidth = row.firstElementChild!.clientWidth + gap;
    const width = row.clientWidth - parseFloat(style.paddingLeft);
    // The width can be a fraction of a pixel less than that of its cells.
    return { cellWidth, visibleCells: Math.floor((width + gap + 2) / cellWidth) };
  }

  private wrap(index: number): number {
    const count = this.items().length;
    return ((index % count) + count) % count;
  }
}
