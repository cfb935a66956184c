import { Injectable } from '@angular/core';

/** Tells guests with a screen reader what others see happen. */
@Injectable({ providedIn: 'root' })
export class SpeechService {
  private readonly place = document.createElement('p');

  constructor() {
    this.place.className = 'visually-hidden';
    this.place.role = 'status';
    document.body.append(this.place);
  }

  /** After what is being read at the moment. */
  say(text: string): void {
    this.place.textContent = '';
    // An open dialog hides it, and only a change is read, also of the same text.
    this.place.removeAttribute('aria-hidden');
    setTimeout(() => (this.place.textContent = text), 100);
  }
}
