/** The test runner's window. */
declare const jsdom: { reconfigure(settings: { url: string }): void };
