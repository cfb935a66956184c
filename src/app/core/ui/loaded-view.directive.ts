import { DestroyRef, Directive, OnInit, Type, ViewContainerRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { loadPart } from '@app/core/network/load-part';

/** Downloads a view when its place is drawn: `<ng-container [appLoadedView]="desktopMenu" />`. */
@Directive({ selector: '[appLoadedView]' })
export class LoadedViewDirective implements OnInit {
  readonly load = input.required<() => Promise<Type<unknown>>>({ alias: 'appLoadedView' });

  private readonly place = inject(ViewContainerRef);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    loadPart(this.load())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((view) => this.place.createComponent(view));
  }
}
