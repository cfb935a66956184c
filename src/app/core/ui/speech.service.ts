import { Injectable } from '@angular/core';

/** Tells guests with a screen reader about changes that others can see. */
@Injectable({ providedIn: 'root' })
export class SpeechService {
  private readonly texts: string[] = [];
  private readonly place = document.createElement('p');

  constructor() {
    this.place.className = 'visually-hidden';
    this.place.role = 'status';
    document.body.append(this.place);
  }

  /**
   * Screen readers first finish what they are reading. Texts that come at the same time are read together.
   */
  say(text: string): void {
    this.texts.push(text);
    if (this.texts.length > 1) return;
    // Screen readers only notice a change, so the place is emptied first, also for the same text.
    this.place.textContent = '';
    setTimeout(() => {
      this.place.textContent = this.texts.splice(0).join('. ');
    }, 200);
  }
}
