import { Injectable, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';

/** Lets the frame show that a tap was noticed while the page or dialog it opens still loads. */
@Injectable({ providedIn: 'root' })
export class ProgressService {
  private readonly router = inject(Router);
  private readonly downloads = signal(0);

  readonly isUnderWay = computed(() => this.downloads() > 0 || !!this.router.currentNavigation());

  /** For code that a tap has to download first: `during(import('./x'))`. */
  async during<T>(download: Promise<T>): Promise<T> {
    this.downloads.update((count) => count + 1);
    try {
      return await download;
    } finally {
      this.downloads.update((count) => count - 1);
    }
  }
}
