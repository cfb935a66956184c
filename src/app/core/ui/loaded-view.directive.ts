/*
 * Loads a component's class on demand and creates the component at the directive's place in the
 * page.
 */
import { DestroyRef, Directive, OnInit, Type, ViewContainerRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { loadAwaitedPart } from '@app/core/network/load-part';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { retry } from 'rxjs';

/** Downloads a view when its place is drawn: `<ng-container [appLoadedView]="desktopMenu" />`. */
@Directive({ selector: '[appLoadedView]' })
export class LoadedViewDirective implements OnInit {
  readonly load = input.required<() => Promise<Type<unknown>>>({ alias: 'appLoadedView' });

  private readonly place = inject(ViewContainerRef);
  private readonly app = inject(AppRestartService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * A required input has no value in the constructor yet, so the download starts here. After each
   * error `retry` waits 3 seconds and subscribes again, without a limit. `takeUntilDestroyed`
   * stands after it, so that destroying the directive also ends a waiting retry.
   */
  ngOnInit(): void {
    loadAwaitedPart(this.load(), this.app)
      .pipe(retry({ delay: 3000 }), takeUntilDestroyed(this.destroyRef))
      .subscribe((view) => this.place.createComponent(view));
  }
}
