/*
 * Works out what the home page on phones shows, and handles two ways to go on from it: sign-in
 * through Facebook or Apple, and an order as a guest. The computed values follow the app and the
 * user in the store, and some build on others, as `mayOrderAsGuest` does on `takesOrders`.
 * `signIn` learns of a failure from the message that `AuthService` holds, `continueAsGuest` from
 * an exception, and both show it as a toast.
 */
import { Component, Injector, computed, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { PlatformService } from '@app/core/platform/platform.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { AddressedPlaceDirective } from '@app/core/ui/addressed-place.directive';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { homepageLogo } from '@app/records/cms/branding';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { SocialSignInComponent } from '@app/pages/account/sign-in/social-sign-in.component';
import { BuilderContentComponent } from '@app/pages/builder-content/builder-content.component';
import { loadOrderTypes } from '@app/pages/order-start/order-types';
import { AppStore } from '@app/actions/app-store';

/** The home page on phones. If the brand has none for them, guests can sign in, join or order here. */
@Component({
  selector: 'app-mobile-main',
  imports: [
    AddressedPlaceDirective,
    BuilderContentComponent,
    BusyButtonComponent,
    RouterLink,
    SocialSignInComponent,
  ],
  templateUrl: './mobile-main.component.html',
  styleUrl: './mobile-main.component.scss',
})
export class MobileMainComponent {
  /** The HTML of the brand's own home page, if phones show it. */
  readonly content = input<string | null>();

  private readonly injector = inject(Injector);
  private readonly toast = inject(ToastService);
  private readonly isNative = inject(PlatformService).isNative;
  private readonly auth = inject(AuthService);
  protected readonly loginRoute = pageSlug('login');
  protected readonly createAccountRoute = pageSlug('createAccount');
  protected readonly isStarting = signal(false);

  private readonly store = inject(AppStore);
  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly user = this.store.selectSignal(({ user }) => user.user);

  /**
   * A web site keeps the ordinary layout even if the brand has set the improved one.
   */
  protected readonly isImproved = computed(
    () => this.isNative && this.app().mainSettings?.mobile_app_layout === 'improved',
  );
  /**
   * While the vendor setup isn't loaded, undefined differs from 'none', so accounts count as
   * available. `takesOrders` works the same way.
   */
  protected readonly hasAccounts = computed(() => this.app().vendorSetup?.user_provider !== 'none');
  /** What the improved app says about an account. */
  protected readonly purpose = computed(() =>
    this.app().vendorSetup?.loyalty_provider === 'none' ? '' : ' to Earn Rewards',
  );
  protected readonly takesOrders = computed(() => this.app().vendorSetup?.order_provider !== 'none');
  protected readonly mayOrderAsGuest = computed(
    () => this.takesOrders() && !this.app().mainSettings?.force_login,
  );
  /**
   * The strict comparison keeps an unknown user from counting as a member: without a user it
   * compares undefined with false.
   */
  protected readonly isMember = computed(() => this.user()?.isGuest === false);

  protected readonly logo = computed(() => homepageLogo(this.app().branding));
  protected readonly picture = computed(() => {
    const { theme, mobileAppSettings } = this.app();
    // This is false outside the improved layout and empty if the brand has set no image for it. In
    // both cases the background of the first theme is used, and without that there is no picture.
    const own = this.isImproved() && mobileAppSettings?.home_background_image;
    return (own || theme?.[0]?.background_image)?.data.full_url;
  });

  /** Unlike the sign-in page, this one has no place for error messages, so a toast shows them. */
  protected async signIn(way: 'facebookLogin' | 'signInWithApple'): Promise<void> {
    // The service keeps its message between attempts, so an old one would show up as a toast after
    // a sign-in that worked.
    this.auth.errorMessage.set('');
    await this.auth[way]();
    if (this.auth.errorMessage()) this.toast.danger(this.auth.errorMessage());
  }

  protected async continueAsGuest(): Promise<void> {
    this.isStarting.set(true);
    try {
      // Loading is part of the try block, so if it fails the guest gets a toast and `isStarting`
      // is turned off again.
      const orderTypes = await loadOrderTypes(this.injector);
      await orderTypes.setNewOrderType(false);
    } catch (failure) {
      this.toast.danger(failureText(failure));
    }
    this.isStarting.set(false);
  }
}
