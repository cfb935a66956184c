/*
 * Each button runs one asynchronous method that sets its own busy signal, runs an action on the
 * store and clears the signal in a finally block. Failures end in a toast, so the member stays on
 * the page and can try again. Connecting first obtains an account from the platform's sign-in, and
 * deleting first asks in a dialog. Which buttons appear depends on the loyalty vendor's facts, the
 * user and the sign-in service.
 */
import { Component, Injector, computed, inject, input, signal } from '@angular/core';
import { KeyService } from '@app/core/cms/key.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { ModeService } from '@app/core/mode/mode.service';
import { AppleSignInService } from '@app/core/platform/apple-sign-in.service';
import { FacebookLoginService, wholeAccount } from '@app/core/platform/facebook-login.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { UserService } from '@app/core/providers/user.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogService } from '@app/core/ui/dialog.service';
import { SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { ConnectWithApple, ConnectWithFacebook, DeleteAccount, LogOut } from '@app/actions/user.actions';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { deletionRequest } from './deletion-request';

/** Connects Facebook or Apple, signs the member out and deletes the account. */
@Component({
  selector: 'app-account-actions',
  imports: [BusyButtonComponent],
  template: `
    @if (!isIncomplete()) {
      @if (canConnect() && !user()?.connectedWithFacebook && auth.showFacebookLogin()) {
        <button
          type="button"
          class="btn ov-facebook-btn"
          [appBusy]="facebookLoading()"
          (click)="connectWithFacebook()"
        >
          <i class="bi bi-facebook" aria-hidden="true"></i> Connect with Facebook
        </button>
      }
      @if (
        canConnect() && !user()?.connectedWithApple && auth.showAppleSignIn() && auth.enableAppleSignIn()
      ) {
        <button
          type="button"
          class="btn ov-apple-btn"
          [appBusy]="appleLoading()"
          (click)="connectWithApple()"
        >
          <i class="bi bi-apple" aria-hidden="true"></i> Connect with Apple
        </button>
      }
    }
    <div class="ways-out">
      <button
        type="button"
        id="logout-item"
        class="ov-secondary-link"
        [appBusy]="isLoggingOut()"
        (click)="logout()"
      >
        Sign Out
      </button>
      @if (!isIncomplete()) {
        <button
          type="button"
          id="delete-account-item"
          class="ov-secondary-link"
          [appBusy]="isDeleting()"
          (click)="deleteAccount()"
        >
          Delete Account
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
      max-width: 720px;
      margin-top: var(--ov-space-3);
      padding-top: var(--ov-space-2);
      border-top: var(--ov-border);
    }

    .ways-out {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1) var(--ov-space-3);
      justify-content: space-between;
    }

    .ov-secondary-link {
      padding-inline: 0;
    }
  `,
})
export class AccountActionsComponent {
  /** If true, the member can only sign out. */
  readonly isIncomplete = input(false);

  private readonly store = inject(AppStore);
  /**
   * Kept for askForCredentials(), which needs a service after an await, where inject() no longer
   * works.
   */
  private readonly injector = inject(Injector);
  private readonly isNative = inject(PlatformService).isNative;
  private readonly mode = inject(ModeService);
  private readonly keys = inject(KeyService);
  /**
   * Facts are signals, so they are called at the time of use and not read once here.
   */
  private readonly userFacts = inject(UserService).facts;
  private readonly loyaltyFacts = inject(LoyaltyService).facts;
  private readonly dialogs = inject(DialogService);
  private readonly toast = inject(ToastService);
  private readonly facebook = inject(FacebookLoginService);
  private readonly apple = inject(AppleSignInService);
  protected readonly auth = inject(AuthService);

  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  /**
   * False also where the vendor does not state it, which hides both connect buttons.
   */
  protected readonly canConnect = computed(() => !!this.loyaltyFacts().connectsAccounts);

  /**
   * One signal for each action, so that only the pressed button shows as busy.
   */
  protected readonly facebookLoading = signal(false);
  protected readonly appleLoading = signal(false);
  protected readonly isLoggingOut = signal(false);
  protected readonly isDeleting = signal(false);

  /** The page itself leaves as soon as nobody is signed in (`leaveWithMember()`). */
  protected async logout(): Promise<void> {
    this.isLoggingOut.set(true);
    try {
      // The order matters on failure: if Facebook's logout rejects, LogOut is not run and the
      // steps below are skipped, too.
      await this.facebook.logOut();
      await this.store.run(new LogOut());
      // Not awaited, so the button is freed without waiting for the member's answer to the offer.
      if (this.isNative) this.askForCredentials();
      // Reached only after LogOut has succeeded, and done in this one mode only.
      if (this.mode.mode === 'tableside') this.store.dispatch(new SetRouteBack('/'));
    } catch (failure) {
      this.toast.danger(failureText(failure));
    } finally {
      this.isLoggingOut.set(false);
    }
  }

  /**
   * Ends in one of three ways: nothing happens without a confirmation, a prepared e-mail opens if
   * the vendor deletes by mail, or else the store deletes the account. The dialog's code is
   * imported only when it is needed.
   */
  protected async deleteAccount(): Promise<void> {
    const dialog = await this.dialogs.open(
      import('./delete-account-confirmation.component').then(
        (file) => file.DeleteAccountConfirmationComponent,
      ),
      {
        on: {
          // Closes without handing over 'confirmed', so the check below ends the method.
          clickedCancel: () => this.dialogs.closeAll(),
          // `dialog` gets its value only once open() has resolved. That works because the handler
          // reads it at the click and not while these options are built.
          clickedDelete: () => dialog.close('confirmed'),
        },
      },
    );
    // Compares with the one accepted value, so every other way of closing the dialog leaves the
    // account alone.
    if ((await dialog.result) !== 'confirmed') return;

    const { deletesByMail } = this.userFacts();
    // On this way nothing is deleted here: no action runs and no success is reported, because the
    // member still has to send the mail.
    if (deletesByMail) {
      // A `mailto:` address opens the mail program. The `!` relies on a user being present at this
      // point.
      window.location.href = deletionRequest(deletesByMail, this.keys.projectKey, this.user()!);
      return;
    }
    // Set only after the confirmation and the mail branch, so neither a cancelled dialog nor a
    // mail makes the button busy.
    this.isDeleting.set(true);
    try {
      await this.store.run(new DeleteAccount());
      this.toast.success('Account deleted');
    } catch (failure) {
      // Some vendors can't delete accounts, so a second try may not help.
      this.toast.danger(failureText(failure, 'We could not delete your account. Please ask us to do it.'));
    } finally {
      this.isDeleting.set(false);
    }
  }

  /**
   * The busy state covers both the login at Facebook and the connection at the vendor. The early
   * return for a cancelled login also passes through finally, so the button is freed without a
   * toast.
   */
  protected async connectWithFacebook(): Promise<void> {
    this.facebookLoading.set(true);
    try {
      const account = await this.facebook.logIn();
      // The member has cancelled it.
      if (!account) return;
      // An account lacking its e-mail address must not get beyond this step: it ends in the catch
      // with a message, and nothing is sent to the vendor.
      const { userID, token, email } = wholeAccount(account);
      await this.store.run(new ConnectWithFacebook(email, token, userID));
    } catch (failure) {
      this.toast.danger(failureText(failure));
    } finally {
      this.facebookLoading.set(false);
    }
  }

  /**
   * Works like the Facebook way, but passes on Apple's response together with the redirect address
   * that belongs to it.
   */
  protected async connectWithApple(): Promise<void> {
    this.appleLoading.set(true);
    try {
      const authorization = await this.apple.authorize();
      // Nothing to connect; the button is freed in finally and no message appears.
      if (!authorization) return;
      await this.store.run(new ConnectWithApple(authorization.response, authorization.redirectURI));
    } catch (failure) {
      this.toast.danger(failureText(failure));
    } finally {
      this.appleLoading.set(false);
    }
  }

  /**
   * Called after the sign-out on native platforms only.
   */
  private async askForCredentials(): Promise<void> {
    // Imported on demand, so this code is loaded only if it is used. The injector then supplies
    // the instance.
    const { BiometricSignIn } = await import('@app/pages/account/sign-in/biometric-sign-in');
    await this.injector.get(BiometricSignIn).offerToForget();
  }
}
