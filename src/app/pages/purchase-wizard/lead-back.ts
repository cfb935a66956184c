import { DestroyRef, ElementRef, effect, inject } from '@angular/core';
import { BackButtonService, Cover } from '@app/core/navigation/back-button.service';

/**
 * Lets the Back button lead through the sections before it leaves the page, and the cart with it. `count` says how
 * many sections are behind the guest, `goBack` opens the last of them.
 */
export function leadBackBySections(count: () => number, goBack: () => void, isBusy: () => boolean): void {
  const backButton = inject(BackButtonService);
  const frame = inject(ElementRef).nativeElement;
  const steps: Cover[] = [];
  const keep = (count: number) => {
    while (steps.length > count) backButton.closed(steps.pop()!);
    while (steps.length < count) {
      steps.push({
        frame,
        isSection: true,
        dismiss: goBack,
        get stays() {
          return isBusy();
        },
      });
      backButton.opened(steps.at(-1)!);
    }
  };
  effect(() => keep(count()));
  inject(DestroyRef).onDestroy(() => keep(0));
}
