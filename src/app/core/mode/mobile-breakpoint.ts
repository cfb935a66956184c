/** Widest window, in pixels, that counts as mobile. */
export const mobileBreakpoint = 991;
