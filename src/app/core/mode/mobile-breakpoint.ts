/** The widest window that counts as mobile, in pixels. */
export const mobileBreakpoint = 991;
