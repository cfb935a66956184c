import { Injectable, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { loadAwaitedPart } from '@app/core/network/load-part';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { firstValueFrom } from 'rxjs';

/** Lets the frame show that a tap was noticed while the page or dialog it opens still loads. */
@Injectable({ providedIn: 'root' })
export class ProgressService {
  private readonly router = inject(Router);
  private readonly app = inject(AppRestartService);
  private readonly downloads = signal(0);

  readonly isUnderWay = computed(() => this.downloads() > 0 || !!this.router.currentNavigation());

  /** For code that a tap has to download first: `download(() => import('./x'))`. */
  download<T>(load: () => Promise<T>): Promise<T> {
    return this.during(firstValueFrom(loadAwaitedPart(load, this.app)));
  }

  async during<T>(download: Promise<T>): Promise<T> {
    this.downloads.update((count) => count + 1);
    try {
      return await download;
    } finally {
      this.downloads.update((count) => count - 1);
    }
  }
}
