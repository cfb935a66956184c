/**
 * The browsers that detection tells apart, with `UNKNOWN` for the rest.
 */
export enum BrowserName {
  CHROME = 'Chrome',
  FIREFOX = 'Firefox',
  SAFARI = 'Safari',
  OPERA = 'Opera',
  IE = 'IE',
  UNKNOWN = 'unknown',
}
