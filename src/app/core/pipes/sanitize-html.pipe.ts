import { Pipe, PipeTransform, inject } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';

/**
 * Allows all HTML, even scripts. Use it only for texts that the brand wrote in its CMS, never for those of a
 * vendor, a guest or an address: `[innerHTML]` without this pipe makes them safe. The class `ov-rich-text` on
 * the element adds space between paragraphs, lists and headings.
 */
@Pipe({ name: 'sanitizeHtml' })
export class SanitizeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(cmsHtml: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cmsHtml ?? '');
  }
}
