/*
 * Shows the chosen options as pills in a strip that scrolls sideways, with a button for each
 * direction. An effect follows the list of options and moves the strip to its end, while the
 * buttons move it by one visible width.
 */
import { Component, ElementRef, effect, input, viewChild } from '@angular/core';
import { Option } from '@app/records/product';

/** A strip with the chosen options. It scrolls to the latest one. */
@Component({
  selector: 'app-selected-mods-scroll',
  template: `
    <header>
      <b>{{ productName() }} - Options</b>
      <button type="button" class="ov-icon-btn" aria-label="Earlier choices" (click)="scroll('left')">
        <i class="bi bi-arrow-left-circle" aria-hidden="true"></i>
      </button>
      <button type="button" class="ov-icon-btn" aria-label="Later choices" (click)="scroll('right')">
        <i class="bi bi-arrow-right-circle" aria-hidden="true"></i>
      </button>
    </header>
    <div #strip id="mod-scroll-section">
      @for (option of selectedOptions(); track $index) {
        <span class="ov-pill">{{ option.name }}</span>
      }
    </div>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
    }

    b {
      flex: 1;
      text-transform: uppercase;
    }

    div {
      display: flex;
      gap: var(--ov-space-1);
      min-height: 34px;
      overflow-x: auto;
      scrollbar-width: none;
    }

    .ov-pill {
      border-color: var(--ov-accent);
      border-radius: var(--ov-radius);
    }
  `,
})
export class SelectedModsScrollComponent {
  /** In the order in which they were chosen. */
  readonly selectedOptions = input<Option[]>([]);
  readonly productName = input('');

  /**
   * Can't be read in the constructor's own body, as the view doesn't exist yet; the effect and the
   * click handler read it later.
   */
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  constructor() {
    effect(() => {
      // Reading the signal here makes the effect run again for each new array, also when an option
      // was removed. An empty list causes no scrolling.
      const { length } = this.selectedOptions();
      const { nativeElement: strip } = this.strip();
      // The delay lets the new pill be drawn first, or scrollWidth would still be the old width
      // and the strip would stop short of it. Elements without scrollTo are skipped.
      if (length) setTimeout(() => strip.scrollTo?.({ left: strip.scrollWidth, behavior: 'smooth' }), 100);
    });
  }

  scroll(direction: 'left' | 'right'): void {
    const { nativeElement: strip } = this.strip();
    // A strip 300 pixels wide moves by 300 or -300; the browser stops at either end.
    const width = direction === 'right' ? strip.clientWidth : -strip.clientWidth;
    strip.scrollBy({ left: width, behavior: 'smooth' });
  }
}
