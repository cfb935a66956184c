import { Component, computed, input } from '@angular/core';
import { encodeBarcode } from './barcode';

/** A barcode for the till, with its text below for the cashier to type. */
@Component({
  selector: 'app-barcode',
  template: `
    @if (code(); as code) {
      <svg
        aria-hidden="true"
        preserveAspectRatio="none"
        [attr.viewBox]="'0 0 ' + code.width + ' 1'"
        [style.width.px]="code.width * barWidth()"
        [style.height.px]="height()"
      >
        <path [attr.d]="code.path" />
      </svg>
    }
    @if (showText()) {
      <span>{{ text() }}</span>
    }
  `,
  // Scanners need dark on light with a rim around it, whatever the brand's colours.
  styles: `
    :host {
      display: inline-grid;
      gap: 4px;
      justify-items: center;
      max-width: 100%;
      padding: var(--ov-space-1) var(--ov-space-2);
      border-radius: var(--ov-radius);
      background: #fff;
      color: #000;
      font-family: monospace;
      overflow-wrap: anywhere;
    }

    svg {
      max-width: 100%;
    }
  `,
})
export class BarcodeComponent {
  readonly text = input.required<string>();
  /** The width of the narrowest bar, in pixels. */
  readonly barWidth = input(1.5);
  readonly height = input(42);
  readonly showText = input(true);

  protected readonly code = computed(() => {
    const widths = encodeBarcode(this.text());
    if (!widths) return null;
    let width = 0;
    let path = '';
    widths.forEach((each, index) => {
      if (index % 2 === 0) path += `M${width} 0h${each}v1h-${each}z`;
      width += each;
    });
    return { width, path };
  });
}
