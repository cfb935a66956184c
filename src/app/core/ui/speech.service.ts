import { Injectable } from '@angular/core';

/** Tells guests with a screen reader what others see happen. */
@Injectable({ providedIn: 'root' })
export class SpeechService {
  private readonly texts: string[] = [];
  private readonly place = document.createElement('p');

  constructor() {
    this.place.className = 'visually-hidden';
    this.place.role = 'status';
    document.body.append(this.place);
  }

  /** After what is being read at the moment. What is said at the same time is read together. */
  say(text: string): void {
    this.texts.push(text);
    if (this.texts.length > 1) return;
    // Only a change is read, also of the same text.
    this.place.textContent = '';
    setTimeout(() => {
      // An open dialog hides it.
      this.place.removeAttribute('aria-hidden');
      this.place.textContent = this.texts.splice(0).join('. ');
    }, 200);
  }
}
