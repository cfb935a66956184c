/** For a sheet that hides the whole app until it closes itself. */
export const fullScreen = { cssClass: 'full-screen', backdropDismiss: false, keyboardClose: false };
