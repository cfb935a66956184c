import { Component, computed, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { loadPart } from '@app/core/network/load-part';

/** Shows a text, such as a link, as a QR code. */
@Component({
  selector: 'app-qr-code',
  template: `
    @if (code(); as code) {
      <svg role="img" aria-label="QR code" [attr.viewBox]="code.viewBox" shape-rendering="crispEdges">
        <path [attr.d]="code.path" />
      </svg>
    } @else {
      <div class="ov-skeleton"></div>
    }
  `,
  // Scanners need a dark code on white with a margin, whatever the brand's colours are.
  styles: `
    :host {
      display: inline-block;
      box-sizing: content-box;
      padding: var(--ov-space-2);
      border-radius: var(--ov-radius);
      background: #fff;
      color: #000;
      line-height: 0;
    }

    svg {
      fill: currentcolor;
    }

    svg,
    div {
      width: 100%;
      height: 100%;
    }
  `,
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()' },
})
export class QrCodeComponent {
  readonly text = input.required<string>();
  /** In pixels, without the white margin. */
  readonly size = input(160);
  /** With more correction, scanners can read a code of which less is visible. */
  readonly correction = input<'medium' | 'high'>('medium');

  private readonly encoder = toSignal(loadPart(() => import('qr')));

  protected readonly code = computed(() => {
    const rows = this.encoder()?.default(this.text(), 'raw', { ecc: this.correction(), border: 1 });
    if (!rows) return null;
    // The library's own margin is left out, since the style adds one.
    const side = rows.length - 2;
    return { viewBox: `1 1 ${side} ${side}`, path: rows.map(drawRow).join('') };
  });
}

function drawRow(row: boolean[], y: number): string {
  return row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')).join('');
}
