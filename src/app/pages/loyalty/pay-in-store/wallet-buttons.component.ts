/*
 * Offers wallet passes that fit the platform. Construction asks the store for the pass data, and
 * the answers arrive through two signals of the user state. The Apple link makes the template show
 * its button, while the Google pass is drawn by the pass service into an empty container. When
 * that button reports a save, the pass code goes back to the store.
 */
import { Component, ElementRef, effect, inject, viewChild } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { WalletPassService } from '@app/core/platform/wallet-pass.service';
import { AppStore } from '@app/actions/app-store';
import { SetApplePassbookURL, SetGoogleWalletData, SetGoogleWalletSaved } from '@app/actions/user.actions';

/** Save the member's card in the phone's wallet, if the loyalty vendor has passes for it. */
@Component({
  selector: 'app-wallet-buttons',
  template: `
    <div #google></div>
    @if (applePassbookURL(); as url) {
      <button type="button" (click)="addToAppleWalletClick(url)">
        <img src="assets/images/add_to_Apple_Wallet_RGB.svg" alt="Add to Apple Wallet" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1);
      align-items: center;
      justify-content: center;
    }

    div:empty {
      display: none;
    }

    button {
      padding: 0;
      border: 0;
      background: none;
    }
  `,
})
export class WalletButtonsComponent {
  private readonly store = inject(AppStore);
  private readonly passes = inject(WalletPassService);
  private readonly google = viewChild.required<ElementRef<HTMLElement>>('google');

  protected readonly applePassbookURL = this.store.selectSignal(({ user }) => user.applePassbookURL);
  private readonly googleWalletData = this.store.selectSignal(({ user }) => user.googleWalletData);

  constructor() {
    const { name } = inject(PlatformService);
    // Each test excludes the other platform instead of naming its own, so a name that is neither
    // android nor ios, such as a browser's, requests both passes.
    if (name !== 'android') this.store.tryRun(new SetApplePassbookURL());
    if (name !== 'ios') this.store.tryRun(new SetGoogleWalletData());

    // The container is a required view child, which cannot be read in the constructor itself. The
    // effect draws again whenever the pass data changes.
    effect(() => {
      const pass = this.googleWalletData();
      const container = this.google().nativeElement;
      // Empties the container first, so a new pass does not add a second button. Without a pass it
      // stays empty, and the div:empty style hides it.
      container.replaceChildren();
      if (!pass) return;
      const saved = () => this.googlePaySuccessCallback();
      this.passes.drawGoogleButton(container, pass, saved).catch(() => {});
    });
  }

  protected addToAppleWalletClick(url: string): void {
    this.passes.addToAppleWallet(url).catch(() => {});
  }

  /**
   * Reads the pass anew, because it may be gone from the state by the time the callback comes.
   */
  private googlePaySuccessCallback(): void {
    const pass = this.googleWalletData();
    if (pass) this.store.tryRun(new SetGoogleWalletSaved(pass.code));
  }
}
