import { Component, Injector, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { PlatformService } from '@app/core/platform/platform.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { AddressedPlaceDirective } from '@app/core/ui/addressed-place.directive';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { homepageLogo } from '@app/records/cms/branding';
import { hasHomePage } from '@app/records/cms/custom-page';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { SocialSignInComponent } from '@app/pages/account/sign-in/social-sign-in.component';
import { BuilderContentComponent } from '@app/pages/builder-content/builder-content.component';
import { loadOrderTypes } from '@app/pages/order-start/order-types';
import { AppStore } from '@app/actions/app-store';

/** The home page on phones. If the brand hasn't written one, guests can sign in, join or order here. */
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
  /** The HTML of the home page, if the brand has written its own. */
  readonly content = input<string | null>();

  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly toast = inject(ToastService);
  private readonly isNative = inject(PlatformService).isNative;
  private readonly auth = inject(AuthService);
  protected readonly loginRoute = pageSlug('login');
  protected readonly createAccountRoute = pageSlug('createAccount');
  protected readonly isStarting = signal(false);

  private readonly store = inject(AppStore);
  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly user = this.store.selectSignal(({ user }) => user.user);

  protected readonly isImproved = computed(
    () => this.isNative && this.app().mainSettings?.mobile_app_layout === 'improved',
  );
  protected readonly noBrochure = computed(() => {
    const { customPages, mainSettings } = this.app();
    const isHidden = this.isNative && !mainSettings?.show_brochure_in_mobile_app;
    return !hasHomePage(customPages) || this.isImproved() || isHidden;
  });
  protected readonly hasAccounts = computed(() => this.app().vendorSetup?.user_provider !== 'none');
  protected readonly takesOrders = computed(() => this.app().vendorSetup?.order_provider !== 'none');
  protected readonly mayOrderAsGuest = computed(
    () => this.takesOrders() && !this.app().mainSettings?.force_login,
  );
  protected readonly isMember = computed(() => this.user()?.isGuest === false);

  protected readonly logo = computed(() => homepageLogo(this.app().branding));
  protected readonly picture = computed(() => {
    const { theme, mobileAppSettings } = this.app();
    const own = this.isImproved() && mobileAppSettings?.home_background_image;
    return (own || theme?.[0]?.background_image)?.data.full_url;
  });

  constructor() {
    // In the phone app another page greets members. Web sites only have this one.
    effect(() => {
      const isGreeted = this.isMember() || (this.user() && !this.hasAccounts());
      // It takes the place of this page, or the Back button would lead from one to the other for ever.
      if (this.isNative && this.noBrochure() && isGreeted) {
        untracked(() => this.router.navigateByUrl(pageSlug('welcome'), { replaceUrl: true }));
      }
    });
  }

  /** Unlike the sign-in page, this one has no place for error messages, so a toast shows them. */
  protected async signIn(way: 'facebookLogin' | 'signInWithApple'): Promise<void> {
    this.auth.errorMessage.set('');
    await this.auth[way]();
    if (this.auth.errorMessage()) this.toast.danger(this.auth.errorMessage());
  }

  protected async continueAsGuest(): Promise<void> {
    this.isStarting.set(true);
    try {
      const orderTypes = await loadOrderTypes(this.injector);
      await orderTypes.setNewOrderType(false);
    } catch (failure) {
      this.toast.danger(failureText(failure));
    }
    this.isStarting.set(false);
  }
}
