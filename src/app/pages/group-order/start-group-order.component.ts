/*
 * Makes sure on opening that there is an order whose restaurant the group order can take over, or
 * else sends the member to another page. Submitting the form hands its deadline and note to
 * `openGroupOrder`, which replaces the basket, and then leads to the details page. Both phases
 * share `loading` and `error`: the first starts with `loading` already on, and a failure in either
 * shows its text and lets the member try again.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { drawWith } from '@app/core/forms/draw-with';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { failureText } from '@app/core/messages/failure-text';
import { DateTimeService } from '@app/core/time/date-time.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { isSent } from '@app/records/handoff-type';
import { slugOf } from '@app/records/location';
import { LeavingGroupService } from '@app/pages/order-start/leaving-group.service';
import { AppStore } from '@app/actions/app-store';
import { GroupOrderFormComponent, newGroupOrderForm, toDeadline } from './group-order-form.component';
import { namePage } from '@app/core/navigation/name-page';
import { restoreBasket } from '@app/core/navigation/restore-basket';
import { openGroupOrder } from './open-group-order';
import { firstValueFrom } from 'rxjs';

/** The page on which a member starts a group order. */
@Component({
  selector: 'app-start-group-order',
  imports: [BusyButtonComponent, GroupOrderFormComponent],
  template: `
    <form class="ov-card" (submit)="$event.preventDefault(); startGroupOrder()">
      @if (mode.mode === 'tableside') {
        <p class="ov-plain-text">{{ textField()?.tableside_group_order_copy }}</p>
      } @else {
        <h1>Start a Group Order</h1>
        <p class="instructions ov-plain-text">{{ groupOrderInstructions }}</p>
      }
      <hr />
      <app-group-order-form [form]="form" [availableTimes]="availableTimes" />
      @if (current().groupOrder && !loading()) {
        <p>{{ farewell() }}</p>
      } @else if (current().order?.items?.length) {
        <p>Your group order starts empty: what is in your basket now doesn't come along.</p>
      }
      @if (error()) {
        <p role="alert">{{ error() }}</p>
      }
      <button class="ov-primary-btn" [appBusy]="loading()" [disabled]="form.invalid">
        Start Group Order
      </button>
    </form>
  `,
  styleUrl: './group-order-page.scss',
})
export class StartGroupOrderComponent {
  private readonly store = inject(AppStore);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly mode = inject(ModeService);
  private readonly leavingGroup = inject(LeavingGroupService);

  protected readonly textField = this.store.selectSignal(({ app }) => app.textField);
  /**
   * The whole order state, so that the template's notices follow both the basket and the group
   * order.
   */
  protected readonly current = this.store.selectSignal(({ order }) => order);
  /** What the new group order leaves behind. */
  protected readonly farewell = computed(() => this.current().groupOrder && this.leavingGroup.notice);
  protected readonly groupOrderInstructions = [
    'Fill out the information below to create a group order and invite others to your order.',
    'Once others have begun adding items you will see their orders appear in your cart. You can also see your deadline and note in the cart.',
    'To place the order, proceed to checkout as usual.',
  ].join('\n');

  /**
   * Worked out once, when the page is created. The choices don't move on while the page stays
   * open.
   */
  protected readonly availableTimes = inject(DateTimeService).getGroupOrderTimes();
  protected readonly form = newGroupOrderForm();
  /** Also while the member's order is still being restored. */
  protected readonly loading = signal(true);
  protected readonly error = signal<string | null>(null);

  /**
   * The calls that use `inject` must run here, synchronously, because Angular allows it only
   * during construction. `findOrder` isn't awaited and deals with its own failures, so no
   * rejection goes unhandled.
   */
  constructor() {
    drawWith(this.form);
    const title = 'start group order';
    // At a table, back leads to the start page. Otherwise `namePage` points it at the menu of the
    // current order, as soon as there is one.
    if (this.mode.mode === 'tableside') inject(PageService).initialization(title, '/');
    else namePage(title);
    this.findOrder();
  }

  protected startGroupOrder(): void {
    // This also takes the farewell off the page. The store's group order changes from the former
    // to the new one during the start, and the notice must not be shown for the wrong one.
    this.loading.set(true);
    this.error.set(null);
    const { deadline, note } = this.form.getRawValue();
    // Nothing is sent before this subscription. It isn't tied to the page's lifetime, so a start
    // under way is completed even if the member goes elsewhere; cutting it off could leave an
    // emptied basket without a group order.
    openGroupOrder(this.store, toDeadline(deadline), note).subscribe({
      next: () => {
        // If the member has left the page, the group order can be found in the cart.
        if (!this.destroyRef.destroyed) this.navigation.navigateToGroupOrderDetailsPage();
      },
      error: (failure) => {
        // A restaurant that takes no group orders ends up here as well, before the current basket
        // has been touched.
        this.error.set(failureText(failure));
        this.loading.set(false);
      },
    });
  }

  /**
   * The group order goes where the member's current order does. Without one, the member chooses a restaurant first.
   * A friend in a group whose order is delivered has to leave it first, since that one goes to its host.
   */
  private async findOrder(): Promise<void> {
    try {
      // An order in the store is used at once. Otherwise the first result of restoring the basket
      // decides, and a failure to restore goes to the `catch` below.
      const order = this.current().order ?? (await firstValueFrom(restoreBasket(this.store)));
      // True just for a friend in somebody else's group whose order is delivered. A friend in a
      // pickup group stays on this page and can start a group order from there.
      const isHosts = !!order && isSent(order.handoffType) && !!this.leavingGroup.joined;
      // Three outcomes: a usable order keeps the member here, a host's delivery leads to that
      // restaurant's menu, and no order leads to the list of locations. A member who has left in
      // the meantime isn't pulled away from where they went.
      if ((order && !isHosts) || this.destroyRef.destroyed) return;
      // Back would lead here again.
      const page = order ? pageSlug('menu', slugOf(order.location)) : pageSlug('locations');
      await this.router.navigateByUrl(page, { replaceUrl: true });
    } catch (failure) {
      this.error.set(failureText(failure));
    } finally {
      // Runs after the early return too, so the button becomes available in the usual case, where
      // the member stays.
      this.loading.set(false);
    }
  }
}
