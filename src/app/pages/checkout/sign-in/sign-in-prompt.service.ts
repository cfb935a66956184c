/*
 * Decides whether a guest gets the sign-in dialog at checkout, opens it and carries out what it
 * asks for. `start()` waits for the settings, the vendor setup and the user, and then calls
 * `openLoyaltyLogin()`, which wires the dialog's outputs to `AuthService`. The open dialog is kept
 * in `loyaltyLoginModalRef`, so that a successful sign-in, a guest who goes on or the end of this
 * service can close it.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { AppStore } from '@app/actions/app-store';
import { combineLatest } from 'rxjs';

/** Invites guests to sign in or to join before they pay. */
@Injectable()
export class SignInPromptService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly dialogs = inject(DialogService);
  private readonly auth = inject(AuthService);
  private readonly toast = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);
  private loyaltyLoginModalRef: Dialog | null = null;

  constructor() {
    this.destroyRef.onDestroy(() => this.loyaltyLoginModalRef?.close());
  }

  /** Asks only once a visit, even after a reload. */
  start(): void {
    combineLatest([
      this.store.whenSet(({ app }) => app.mainSettings),
      this.store.whenSet(({ app }) => app.vendorSetup),
      this.store.whenSet(({ user }) => user.user),
    ])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([settings, { user_provider }, { isGuest }]) => {
        // Read on each emission, not once at the start, because a later change of settings or user
        // runs this again after the dialog was shown.
        if (remembered.wasInvitedToSignIn.get()) return;
        const canSignIn = isGuest && user_provider !== 'none' && !isAtRestaurant(this.mode.mode);
        if (settings.prompt_login_at_checkout && canSignIn) this.openLoyaltyLogin();
      });
  }

  async openLoyaltyLogin(): Promise<void> {
    // Saves loading the component when another dialog is already there, and leaves that dialog's
    // error message untouched.
    if (this.dialogs.hasOpen()) return;
    this.auth.errorMessage.set('');
    const dialog = await this.dialogs.open(
      import('./loyalty-login-modal.component').then((file) => file.LoyaltyLoginModalComponent),
      {
        // Asked again because the import takes time: meanwhile the guest may have left the
        // checkout or opened something else.
        unless: () => this.destroyRef.destroyed || this.dialogs.hasOpen(),
        on: {
          signedIn: ({ username, password }) =>
            this.closeAfter(
              this.auth.signInWithUsernameAndPassword(username, password, { isAtCheckout: true }),
            ),
          signedUp: (account) => this.closeAfter(this.auth.signUpWithUsernameAndPassword(...account)),
          continuedAsGuest: () => this.loyaltyLoginModalRef?.close(),
          facebookLogin: () => this.auth.facebookLogin('Facebook Login Error'),
          appleSignIn: () => this.auth.signInWithApple(),
        },
      },
    );
    this.loyaltyLoginModalRef = dialog;
    // Without a dialog the visit isn't marked as invited, so a later emission may still ask.
    if (!dialog) return;
    remembered.wasInvitedToSignIn.set(true);
    await dialog.result;
    // Runs however the dialog was closed, so a sign-in still under way when the guest leaves is
    // stopped.
    this.auth.stopSignIn();
  }

  /** If signing in fails, the dialog stays open with the guest's entries. */
  private async closeAfter(entrance: Promise<boolean>): Promise<void> {
    // A failure without a message stays silent.
    if (await entrance) this.loyaltyLoginModalRef?.close();
    else if (this.auth.errorMessage()) this.toast.danger(this.auth.errorMessage());
  }
}
