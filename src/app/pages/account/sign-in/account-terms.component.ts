/*
 * Shows one of two consent sentences, or nothing until the store holds a vendor setup. The user
 * service's facts choose between them: a company found there brings its own name and site, and
 * otherwise both links take the brand's page slugs. Either kind of address goes to the link
 * directive as plain text.
 */
import { Component, computed, inject } from '@angular/core';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { UserService } from '@app/core/providers/user.service';
import { AppStore } from '@app/actions/app-store';
import { AsideLinkDirective } from './aside-link.directive';

/** The terms that new members agree to: of the company that keeps the accounts, else the brand's. */
@Component({
  selector: 'app-account-terms',
  imports: [AsideLinkDirective],
  template: `
    @if (setup()) {
      @if (accountsOf(); as company) {
        By creating an account, I agree to the {{ company.name }}
        <a [appAsideLink]="company.site + '/terms'">Terms & Conditions</a> and
        <a [appAsideLink]="company.site + '/privacy'">Privacy Policy</a>.
      } @else {
        By creating an account I agree to the
        <a [appAsideLink]="terms">Terms & Conditions</a> and <a [appAsideLink]="privacy">Privacy Policy</a>.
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
  private readonly users = inject(UserService);
  protected readonly accountsOf = computed(() => this.users.facts().accountsOf);
  /**
   * A slug rather than a full address: the link directive resolves it against the site address,
   * whereas the company's links are built with its own site in front.
   */
  protected readonly terms = pageSlug('termsAndConditions');
  protected readonly privacy = pageSlug('privacyPolicy');
}
