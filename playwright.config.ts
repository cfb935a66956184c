/*
 * Runs the journeys in three window sizes against one Chromium. Tags keep a journey out of the
 * phone or the desktop project.
 */
import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium';

/**
 * The other two projects ignore this file, so it runs only at the kiosk's size.
 */
const kiosk = 'kiosk.spec.ts';
/**
 * Any text turns this on, even "0".
 */
const isPatient = !!process.env['TEST_PATIENCE'];

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: !!process.env['CI'],
  reporter: 'list',
  // Long enough for a small machine, also with every other check beside it.
  timeout: isPatient ? 600_000 : 120_000,
  expect: { timeout: isPatient ? 30_000 : 10_000 },
  use: {
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: findChromium() },
  },
  projects: [
    {
      name: 'phone',
      testIgnore: kiosk,
      grepInvert: /@desktop/,
      use: { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true },
    },
    {
      name: 'desktop',
      testIgnore: kiosk,
      grepInvert: /@phone/,
      use: { viewport: { width: 1440, height: 900 } },
    },
    { name: 'kiosk', testMatch: kiosk, use: { viewport: { width: 1080, height: 1920 } } },
  ],
});
