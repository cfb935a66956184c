import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { DynamicElementsService } from './dynamic-elements.service';
import { leadToPlace } from '@app/core/ui/lead-to';
import { getBody } from './page-builder-html';

/** A page without any of these was typed in the CMS's text editor, which knows no margins. */
const layout = /<(section|div|style|orvanta-|builder-block-)/i;

/** Shows HTML that the brand has written, with live blocks of the app in it. */
@Component({
  selector: 'app-builder-content',
  template: '',
  styles: ':host { display: block }',
  host: {
    '[class]': 'margins()',
    '[innerHTML]': 'trustedBody()',
    '(click)': 'followAnchor($event)',
  },
})
export class BuilderContentComponent {
  readonly html = input.required<string | null>();
  /** The live blocks are there, too, or have nothing to show. */
  readonly isComplete = signal(false);

  private readonly page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sanitizer = inject(DomSanitizer);
  private readonly destroyRef = inject(DestroyRef);
  private readonly body = computed(() => getBody(this.html()));
  protected readonly margins = computed(() =>
    !this.body() || layout.test(this.body()) ? '' : 'container py-4 ov-rich-text',
  );
  protected readonly trustedBody = computed(() => this.sanitizer.bypassSecurityTrustHtml(this.body()));

  constructor() {
    const elements = inject(DynamicElementsService);
    afterRenderEffect((onCleanup) => {
      this.body();
      const monitoring = untracked(() =>
        elements.startMonitoring(this.page, () => this.isComplete.set(true)),
      );
      onCleanup(() => monitoring.unsubscribe());
    });
  }

  /** Browsers look for "#faq" on the home page, since the index page names that as the base of all links. */
  protected followAnchor(event: Event): void {
    const link = (event.target as Element).closest('a')?.getAttribute('href');
    if (!link?.startsWith('#')) return;
    event.preventDefault();
    leadToPlace(this.page, link.slice(1), this.destroyRef);
  }
}
