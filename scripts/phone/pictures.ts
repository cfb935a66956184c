import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import sharp from 'sharp';
import { nativeShellConfig, phoneProjects } from '../../src/native-shell.config';

export const background = nativeShellConfig.plugins.SplashScreen.backgroundColor;

interface Look {
  /** In pixels. */
  size: number;
  /** The part of the width that the mark takes. The systems cut pieces off around it. */
  mark: number;
  isTransparent?: boolean;
  /** Android shows the icons of messages in one colour. */
  isWhite?: boolean;
}

/** Draws the brand's mark in the middle of a square. */
export async function draw(file: string, { size, mark, isTransparent, isWhite }: Look): Promise<void> {
  const width = Math.round(size * mark);
  const picture = sharp(phoneProjects.mark).resize(width, width, { fit: 'contain', background: '#0000' });
  if (isWhite) picture.linear([0, 0, 0, 1], [255, 255, 255, 0]);

  const square = sharp({
    create: { width: size, height: size, channels: 4, background: isTransparent ? '#0000' : background },
  }).composite([{ input: await picture.png().toBuffer() }]);
  // Apple takes no icon that could be transparent.
  if (!isTransparent) square.removeAlpha();
  mkdirSync(dirname(file), { recursive: true });
  await square.png().toFile(file);
}
