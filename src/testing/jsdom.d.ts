/** The window of the test runner. */
declare const jsdom: { reconfigure(settings: { url: string }): void };
