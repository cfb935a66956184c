/*
 * Collects a name and password and hands them to `AuthService`, either typed or recalled from a
 * phone's biometric store. Both ways go through `signInButtonClicked`, so the human check comes
 * before `finishSignIn` each time. The constructor first fills in a remembered address, then asks
 * for the stored sign-in unless the navigation service is already leading away. Faults are told
 * through the shared `auth.errorMessage`.
 */
import { Component, DestroyRef, Injector, inject, output, signal, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { showFault } from '@app/core/forms/show-fault';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { remembered } from '@app/core/storage/remembered';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { AppStore } from '@app/actions/app-store';
import { AuthService } from '../sign-in/auth.service';
import { FormSwitchComponent } from '../sign-in/form-switch.component';
import { HumanCheckComponent } from '../sign-in/human-check.component';
import { ShowPasswordComponent } from '../sign-in/show-password.component';
import { SignInFieldsComponent, signInControls } from '../sign-in/sign-in-fields.component';
import { SocialSignInComponent } from '../sign-in/social-sign-in.component';

/** Signs members in. The page around it leads them on. */
@Component({
  selector: 'app-sign-in-form',
  imports: [
    BusyButtonComponent,
    FormSwitchComponent,
    HumanCheckComponent,
    ReactiveFormsModule,
    ShowPasswordComponent,
    SignInFieldsComponent,
    SocialSignInComponent,
  ],
  templateUrl: './sign-in-form.component.html',
  styleUrls: ['./entry-form.scss', './sign-in-form.component.scss'],
})
export class SignInFormComponent {
  readonly forgotPasswordClick = output<void>();
  readonly signUpClick = output<void>();

  protected readonly auth = inject(AuthService);
  protected readonly navigation = inject(NavigationService);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);
  protected readonly humanCheck = viewChild.required(HumanCheckComponent);

  protected readonly loginForm = new FormGroup(signInControls());
  /** Keeps the e-mail address in the browser. Passwords are kept by phones only, which ask separately. */
  protected readonly rememberMe = new FormControl(false, { nonNullable: true });
  /** Not on a restaurant's device, where the next guest would read it. */
  protected readonly canRemember = !isAtRestaurant(inject(ModeService).mode);
  protected readonly showPassword = signal(false);

  constructor() {
    // False on a restaurant's device, so an address stored there isn't even read.
    const email = this.canRemember && remembered.memberEmail.get();
    if (email) {
      this.loginForm.patchValue({ username: email });
      this.rememberMe.setValue(true);
    }
    // This has to come before the biometric question, which would otherwise appear on a page that
    // is being left.
    const isLeaving = this.navigation.handlePostLoginNavigation();
    if (!isLeaving && inject(PlatformService).isNative) this.getBiometricData();
  }

  protected signInButtonClicked(): void {
    // The required view child throws until the view exists. The biometric way gets here only after
    // awaiting, not straight from the constructor.
    this.humanCheck().before(() => this.finishSignIn());
  }

  protected readonly facebookLogin = () => void this.auth.facebookLogin();
  protected readonly appleSignIn = () => void this.auth.signInWithApple();

  private async finishSignIn(): Promise<void> {
    if (this.loginForm.invalid) {
      this.loginForm.markAllAsTouched();
      this.auth.errorMessage.set('Please correct the errors and try signing in again.');
      showFault('app-sign-in-form');
      return;
    }
    const { username, password } = this.loginForm.getRawValue();
    // Read before the request, so that a tick changed while it runs doesn't alter what is kept.
    const isRemembered = this.rememberMe.value;
    const hasSignedIn = await this.auth.signInWithUsernameAndPassword(username, password);
    // A failed sign-in leaves the remembered address as it was, neither replaced nor cleared.
    if (!hasSignedIn || !this.canRemember) return;
    if (isRemembered) remembered.memberEmail.set(username);
    else remembered.memberEmail.clear();
  }

  private async getBiometricData(): Promise<void> {
    const { BiometricSignIn } = await import('../sign-in/biometric-sign-in');
    // After an `await`, `inject()` no longer works, hence the injector kept in a field. A missing
    // kind leaves the known biometry type in place.
    const stored = await this.injector
      .get(BiometricSignIn)
      .recall((kind) => (this.auth.biometryType = kind ?? this.auth.biometryType));
    // The guest may have left while the phone was asking, and must not be signed in from a page
    // that is gone.
    if (!stored || this.destroyRef.destroyed) return;
    // `setValue` throws on a missing or extra key, so what is stored must match the controls of
    // the form exactly.
    this.loginForm.setValue(stored);
    this.signInButtonClicked();
  }
}
