import { Component, DestroyRef, computed, inject, input, signal, viewChild } from '@angular/core';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { RecaptchaComponent } from '@app/core/ui/recaptcha.component';
import { AppStore } from '@app/actions/app-store';

/** Milliseconds. */
const patience = 10_000;
const unchecked = "We couldn't check that you are a person. Please allow this page's scripts, and try again.";

/**
 * `humanCheck.before(() => this.signIn())` gets a token of reCAPTCHA first, which the request sends
 * along. If none comes, the guest is told so. Brands without reCAPTCHA go on at once.
 */
@Component({
  selector: 'app-human-check',
  imports: [RecaptchaComponent],
  template: `
    @if (siteKey(); as key) {
      <app-recaptcha [action]="action()" [siteKey]="key" (token)="tokenReceived($event)" />
    }
  `,
  // It would take a row of its page.
  styles: ':host { display: none }',
})
export class HumanCheckComponent {
  /** What the guest is about to do, for the brand's statistics. */
  readonly action = input('login');
  readonly isAtWork = signal(false);

  private readonly settings = inject(AppStore).selectSignal(({ app }) => app.recaptchaConfiguration);
  protected readonly siteKey = computed(() => (this.settings()?.enabled ? this.settings()!.site_key : ''));
  private readonly recaptcha = viewChild(RecaptchaComponent);
  private readonly toast = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);
  private goOn: (() => void) | null = null;

  /** Of several requests that wait for a token, the last one goes on. */
  async before(request: () => void): Promise<void> {
    const recaptcha = this.recaptcha();
    if (!recaptcha) return request();

    this.goOn = request;
    this.isAtWork.set(true);
    await Promise.race([recaptcha.execute(), new Promise((resolve) => setTimeout(resolve, patience))]);
    this.isAtWork.set(false);
    if (this.goOn !== request || this.destroyRef.destroyed) return;
    // A late token must not carry out what the guest has given up.
    this.goOn = null;
    this.toast.danger(unchecked);
  }

  protected tokenReceived(token: string): void {
    remembered.recaptchaToken.set(token);
    this.goOn?.();
    this.goOn = null;
  }
}
