/** Options of a sheet that covers the whole app until it closes itself. */
export const fullScreen = { cssClass: 'full-screen', backdropDismiss: false, keyboardClose: false };
