/*
 * Checks the drawn code by reading it back: the SVG path becomes pixels, and a decoder has to find
 * the same text in them. Both texts go through one component, so redrawing is covered too.
 */
import { TestBed } from '@angular/core/testing';
import decodeQR from 'qr/decode.js';
import { QrCodeComponent } from './qr-code.component';

it('draws a code that a scanner reads as the text', async () => {
  const fixture = TestBed.createComponent(QrCodeComponent);
  for (const text of [
    'https://localhost/group-order/join/G1/?basket=B9',
    'https://solmasa.localhost/group-order/join/4cfd-20a9/?basket=77e1&mode=tableside&location=301 – ¡hola!',
  ]) {
    fixture.componentRef.setInput('text', text);
    // The encoder loads on demand. Until a path is drawn the query gives null, the callback throws
    // and `waitFor` tries again.
    await vi.waitFor(() => {
      const path = fixture.nativeElement.querySelector('path').getAttribute('d');
      expect(decodeQR(photograph(path))).toBe(text);
    });
  }
});

/** Draws the path's squares as pixels on white. */
function photograph(path: string) {
  // A square is 4 pixels wide, and the one at x = 1 starts at pixel 16 + 1 * 4 = 20.
  const [scale, rim, side] = [4, 16, 300];
  const data = new Uint8ClampedArray(side * side * 4).fill(255);
  for (const [, x, y] of path.matchAll(/M(\d+) (\d+)h1v1h-1z/g)) {
    for (let dot = 0; dot < scale * scale; dot++) {
      const [left, top] = [rim + +x * scale + (dot % scale), rim + +y * scale + Math.floor(dot / scale)];
      // Blackens red, green and blue, and leaves the fourth byte, the opacity, at 255.
      data.fill(0, (top * side + left) * 4, (top * side + left) * 4 + 3);
    }
  }
  return { width: side, height: side, data };
}
