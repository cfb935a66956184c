import { Component, inject } from '@angular/core';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';

/** What new members agree to: Spendgo's members to Spendgo's terms. */
@Component({
  selector: 'app-account-terms',
  template: `
    @if (setup(); as setup) {
      @if (setup.user_provider === 'spendgo') {
        By creating an account, I agree to the Spendgo
        <a target="_blank" [href]="spendgo + '/terms'">Terms & Conditions</a> and
        <a target="_blank" [href]="spendgo + '/privacy'">Privacy Policy</a>.
      } @else {
        By creating an account I agree to the
        <a target="_blank" [href]="terms">Terms & Conditions</a> and
        <a target="_blank" [href]="privacy">Privacy Policy</a>.
      }
    }
  `,
  styles: `
    :host {
      color: var(--ov-text-soft);
      font-size: 0.875rem;
    }
  `,
})
export class AccountTermsComponent {
  protected readonly setup = inject(AppStore).selectSignal(({ app }) => app.vendorSetup);
  protected readonly spendgo = environment.spendgoSite;
  protected readonly terms = pageSlug('termsAndConditions');
  protected readonly privacy = pageSlug('privacyPolicy');
}
