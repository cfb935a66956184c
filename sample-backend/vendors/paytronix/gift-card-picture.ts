/*
 * Draws a gift card as SVG text, 800 by 500, with the picture behind and the logo on a white strip
 * that fills the lowest 140 units.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Brand } from '../../brand';

/** A gift card with one of the brand's pictures and its logo. */
export async function giftCardPicture({ pictures }: Brand, picture: string): Promise<string> {
  // Embedded as data, because an SVG that is shown as an image loads no other files.
  const embed = async (file: string) =>
    `data:image/svg+xml;base64,${await readFile(join(pictures, file), 'base64')}`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="500" viewBox="0 0 800 500">
    <image href="${await embed(picture)}" width="800" height="600" y="-20" preserveAspectRatio="xMidYMid slice"/>
    <rect y="360" width="800" height="140" fill="#fff"/>
    <image href="${await embed('logo.svg')}" x="40" y="385" width="380" height="90" preserveAspectRatio="xMinYMid"/>
  </svg>`;
}
