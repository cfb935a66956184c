import { DestroyRef, Directive, ElementRef, afterNextRender, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { leadToPlace } from './lead-to';

/** Opens the page at the place that its address names, such as "/harvest#squash". */
@Directive({ selector: '[appAddressedPlace]' })
export class AddressedPlaceDirective {
  constructor() {
    const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const { fragment } = inject(ActivatedRoute).snapshot;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => fragment && leadToPlace(page, fragment, destroyRef));
  }
}
