/*
 * Shows the HTML that the brand keeps in its app settings, after it has gone through the
 * sanitizeHtml pipe.
 */
import { Component, inject } from '@angular/core';
import { SanitizeHtmlPipe } from '@app/core/pipes/sanitize-html.pipe';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { AppStore } from '@app/actions/app-store';

/** The brand's own description of its loyalty program, in a sheet. */
@Component({
  selector: 'app-loyalty-instructions-modal',
  imports: [SanitizeHtmlPipe, SheetPageComponent],
  template: `
    <app-sheet-page heading="Loyalty Program">
      @if (settings(); as settings) {
        <div class="ov-rich-text" [innerHTML]="settings.loyalty_program_details | sanitizeHtml"></div>
      }
    </app-sheet-page>
  `,
})
export class LoyaltyInstructionsModalComponent {
  /**
   * The template checks for these settings first, so without them the sheet has only its heading.
   */
  protected readonly settings = inject(AppStore).selectSignal(({ app }) => app.mobileAppSettings);
}
