/*
 * Takes the first form from the path of the route and swaps it in place when one of the forms asks
 * for another. The address gives just the starting value: a change sets the form signal and leaves
 * the router alone. The notices about a group order and an expired sign-in are worked out once
 * from the query, so they stay above whichever form is shown. The error message lives in
 * AuthService, which this component shares with the forms.
 */
import { Component, Injector, afterNextRender, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { focusPage } from '@app/core/navigation/focus-page';
import { AppStore } from '@app/actions/app-store';
import { AuthService } from '../sign-in/auth.service';
import { ForgotPasswordFormComponent } from './forgot-password-form.component';
import { isForGroupOrder } from './return-address';
import { SignInFormComponent } from './sign-in-form.component';
import { SignUpFormComponent } from './sign-up-form.component';

/** Shows the form that the address names, and then the one that the guest turns to. */
@Component({
  selector: 'app-form-switcher',
  imports: [ForgotPasswordFormComponent, SignInFormComponent, SignUpFormComponent],
  template: `
    @if (isKiosk) {
      <!-- Kiosks have no bar with a way back. -->
      <button type="button" class="ov-primary-btn-outline" (click)="goBack()">
        <i class="bi bi-chevron-left" aria-hidden="true"></i> Back
      </button>
    }
    @if (branding()?.loyalty_club_logo?.data?.full_url; as logo) {
      <img alt="loyalty logo" [src]="logo" />
    }
    @if (isForGroupOrder) {
      <p [style.color]="theme()?.[0]?.user_onboarding_text_color">
        You need an account to start a group order. Please sign in or join.
      </p>
    }
    @if (hasExpired) {
      <p role="alert" [style.color]="theme()?.[0]?.user_onboarding_text_color">
        Your sign-in has expired. Please sign in again.
      </p>
    }
    @switch (form()) {
      @case ('create-account') {
        <app-sign-up-form (signInClick)="show('login')" />
      }
      @case ('forgot-password') {
        <app-forgot-password-form (signInClick)="show('login')" />
      }
      @default {
        <app-sign-in-form
          (forgotPasswordClick)="show('forgot-password')"
          (signUpClick)="show('create-account')"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-3);
      align-content: start;
      width: 100%;
      max-width: 700px;
      margin-inline: auto;
      padding: var(--ov-space-3) var(--ov-space-2) var(--ov-space-4);

      // Beside a picture.
      @media (min-width: 1200px) {
        max-width: 764px;
        padding-inline: var(--ov-space-6);
      }
    }

    button {
      justify-self: start;
    }

    img {
      justify-self: center;
      width: 50%;
      max-height: 100px;
      object-fit: contain;
    }

    p {
      margin: 0;
    }
  `,
})
export class FormSwitcherComponent {
  private readonly auth = inject(AuthService);
  private readonly injector = inject(Injector);
  private readonly store = inject(AppStore);
  private readonly router = inject(Router);
  /**
   * A snapshot from the moment of creation, so later changes of the address don't reach the
   * notices or the form of this instance.
   */
  private readonly page = inject(ActivatedRoute).snapshot;
  protected readonly isKiosk = inject(ModeService).mode === 'kiosk';
  protected readonly branding = this.store.selectSignal(({ app }) => app.branding);
  protected readonly theme = this.store.selectSignal(({ app }) => app.theme);
  /**
   * The map gives decoded values: 'returnUrl=group-order%2Fdetails' arrives here as
   * 'group-order/details'.
   */
  protected readonly isForGroupOrder = isForGroupOrder(this.page.queryParamMap.get('returnUrl') ?? '');
  /**
   * The presence of the parameter is enough, whatever its value, so 'expired=false' would show the
   * notice too.
   */
  protected readonly hasExpired = this.page.queryParamMap.has('expired');
  /** As in the address, which stays when the guest turns to another form. */
  protected readonly form = signal(this.page.url[0].path);

  /** To the menu, or to the start if there is no order yet. */
  protected goBack(): void {
    // Read at the press and not earlier, so the button follows a way back that has changed while
    // the page was open.
    this.router.navigateByUrl(this.store.snapshot.app.backRoute);
  }

  protected show(form: string): void {
    // The message belongs to the form that is being left. As it is kept in the service, it could
    // otherwise turn up in the next form.
    this.auth.errorMessage.set('');
    // 'login' has no case of its own in the template and falls to the default, the sign-in form.
    this.form.set(form);
    // The link that was pressed is gone, and the focus with it.
    afterNextRender(focusPage, { injector: this.injector });
  }
}
