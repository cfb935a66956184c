import { chromium } from '@playwright/test';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/**
 * Finds the program named in the variable CHROMIUM, else an installed browser, else the one that Playwright
 * keeps.
 */
export function findChromium(): string | undefined {
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const installed = names.flatMap((name) => folders.map((folder) => join(folder, name)));
  return process.env['CHROMIUM'] ?? [...installed, chromium.executablePath()].find(isProgram);
}

/** Installs Debian's own browser if the system allows it, else the one that Playwright keeps. */
export const installChromium =
  process.getuid?.() === 0 && isProgram('/usr/bin/apt-get')
    ? 'apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends chromium'
    : 'playwright install chromium';

function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
