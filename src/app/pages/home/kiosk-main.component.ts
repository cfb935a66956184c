/*
 * Shows the start page of a kiosk and begins orders there. On creation it forgets the last guest,
 * selects the restaurant that the device remembers and sets up the PIN pad. A press on one of the
 * choices then signs out, creates the order and opens the menu, one after the other. Failures of
 * the PIN pad's setup and of the start of an order end up as toasts.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { homepageLogo } from '@app/records/cms/branding';
import { keepFocus } from '@app/core/ui/keep-focus';
import { HandoffType, isFetched } from '@app/records/handoff-type';
import { handoffsOf } from '@app/records/handoffs';
import { KioskDialogsService } from '@app/pages/kiosk/kiosk-dialogs.service';
import { KioskService } from '@app/pages/kiosk/kiosk.service';
import { PinPadService } from '@app/pages/kiosk/pin-pad.service';
import { QuickTaps } from '@app/pages/kiosk/quick-taps';
import { AppStore } from '@app/actions/app-store';
import { SetLocationByID } from '@app/actions/location.actions';
import { CreateNewOrder } from '@app/actions/order.actions';
import { greetWithPromotion } from './home-promotion';

/** Invites people who pass by to order, then asks where the guest wants to eat. */
@Component({
  selector: 'app-kiosk-main',
  imports: [BusyButtonComponent],
  templateUrl: './kiosk-main.component.html',
  styleUrl: './kiosk-main.component.scss',
  host: { class: 'ov-tap-safe' },
})
export class KioskMainComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly toast = inject(ToastService);
  private readonly kiosk = inject(KioskService);
  private readonly kioskDialogs = inject(KioskDialogsService);

  private readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly picture = computed(
    () => this.app().kioskContent?.main_page_background_image?.data.full_url,
  );
  protected readonly logo = computed(() => homepageLogo(this.app().branding));
  private readonly restaurant = this.store.selectSignal(({ location }) => location.selectedLocation);
  /** Both show while it isn't known what the restaurant offers, or if that is neither. */
  protected readonly choices = computed(() => {
    const restaurant = this.restaurant();
    const offered = restaurant ? handoffsOf(restaurant, null) : [];
    // A restaurant that offers dine-in alone gives false and true here, so one button is left.
    // Takeout counts as offered if `isFetched` accepts at least one handoff, yet the choice
    // carries `pickup` whichever one that was.
    const choices = [
      { name: 'Takeout', handoffType: HandoffType.pickup, isOffered: offered.some(isFetched) },
      { name: 'Dine In', handoffType: HandoffType.dineIn, isOffered: offered.includes(HandoffType.dineIn) },
    ];
    const open = choices.filter(({ isOffered }) => isOffered);
    return open.length ? open : choices;
  });

  protected readonly kioskActivated = signal(false);
  protected readonly allowConfiguration = signal(false);
  /** The button that the guest has pressed, while the order starts. */
  protected readonly loading = signal<HandoffType | null>(null);
  private readonly taps = new QuickTaps();

  constructor() {
    keepFocus();
    inject(PageService).initialization('Welcome', '');
    greetWithPromotion();
    this.kiosk.forgetGuest();
    const restaurant = remembered.kioskLocation.get();
    // Without a remembered restaurant nothing is selected here, and `combinedOrderMethodClicked`
    // answers a press with a toast instead of an order.
    if (restaurant) this.store.tryRun(new SetLocationByID(restaurant));
    // This is read once, so the PIN pad is set up if the configuration is in the store by the time
    // the page is created.
    const { kioskConfig } = this.store.snapshot.app;
    if (!kioskConfig) return;
    inject(PinPadService)
      .setUp(kioskConfig)
      .catch((failure) => this.toast.danger(failureText(failure)));
  }

  protected attemptConfigModal(): void {
    // A tap has no effect on the page until `add` returns true. The permission then lasts until
    // the callback in `openConfiguration` takes it back.
    if (this.taps.add()) this.allowConfiguration.set(true);
  }

  protected openConfiguration(): void {
    this.kioskDialogs.openConfiguration(() => {
      this.kioskActivated.set(false);
      this.allowConfiguration.set(false);
    });
  }

  protected async combinedOrderMethodClicked(handoffType: HandoffType): Promise<void> {
    // Storage is read again at each press, so a restaurant that was set after the page had opened
    // counts too.
    const location = remembered.kioskLocation.get();
    if (!location) {
      this.toast.danger('This kiosk has no restaurant yet. Please ask our crew for help.');
      return;
    }
    // `loading` is set before the first await, so a second press finds it taken and can't create
    // another order.
    if (this.loading() !== null) return;
    this.loading.set(handoffType);
    try {
      // The sign-out has to be over before the order is created. If it fails, no order is created
      // at all.
      await this.kiosk.signOut();
      await this.store.run(new CreateNewOrder(location, handoffType));
      await this.navigation.navigateToMenuPage(location);
    } catch (failure) {
      this.toast.danger(failureText(failure));
    }
    // The catch block swallows the failure, so this also runs after one and the guest can try
    // again.
    this.loading.set(null);
  }
}
