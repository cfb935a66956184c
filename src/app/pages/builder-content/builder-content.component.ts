import { Component, ElementRef, afterRenderEffect, computed, inject, input, untracked } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { DynamicElementsService } from './dynamic-elements.service';
import { getBody } from './page-builder-html';

/** Shows HTML that the brand has written, with live blocks of the app in it. */
@Component({
  selector: 'app-builder-content',
  template: '',
  styles: ':host { display: block }',
  host: { '[innerHTML]': 'trustedBody()' },
})
export class BuilderContentComponent {
  readonly html = input.required<string | null>();

  private readonly sanitizer = inject(DomSanitizer);
  private readonly body = computed(() => getBody(this.html()));
  protected readonly trustedBody = computed(() => this.sanitizer.bypassSecurityTrustHtml(this.body()));

  constructor() {
    const elements = inject(DynamicElementsService);
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    afterRenderEffect((onCleanup) => {
      this.body();
      const monitoring = untracked(() => elements.startMonitoring(nativeElement));
      onCleanup(() => monitoring.unsubscribe());
    });
  }
}
