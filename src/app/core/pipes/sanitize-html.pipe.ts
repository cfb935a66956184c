import { Pipe, PipeTransform, inject } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';

/**
 * Lets all HTML through, scripts in it too. Only for what the brand wrote in its CMS, never for the text of
 * a vendor, a guest or an address: `[innerHTML]` without this pipe makes those safe. The class `ov-rich-text` on
 * the element that takes it spaces paragraphs, lists and headings.
 */
@Pipe({ name: 'sanitizeHtml' })
export class SanitizeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(cmsHtml: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cmsHtml ?? '');
  }
}
