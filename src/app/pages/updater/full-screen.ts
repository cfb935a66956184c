/** For what hides the whole app and closes itself: there is no other way out. */
export const fullScreen = { cssClass: 'full-screen', backdropDismiss: false, keyboardClose: false };
