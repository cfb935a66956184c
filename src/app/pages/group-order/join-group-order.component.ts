/*
 * Reads the invitation behind a link and lets the visitor join the group under a known or newly
 * typed name. The link carries the group's ID in its path and the basket's in its query, and both
 * are needed. Joining reads the invitation again, since the group may have changed, and then leads
 * to the menu or, for a host whose order is placed, to the receipt. Signals computed from store
 * and invitation supply the name, the closed state and the notice about what is left behind.
 */
import { DatePipe } from '@angular/common';
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { currentTime } from '@app/core/time/current-time';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { GroupOrder } from '@app/records/group-order';
import { ProviderError } from '@app/records/provider-error';
import { LeavingGroupService } from '@app/pages/order-start/leaving-group.service';
import { AppStore } from '@app/actions/app-store';
import {
  GetCurrentGroupOrder,
  GetGroupOrder,
  JoinGroupOrder,
  SetPreviousOrder,
} from '@app/actions/order.actions';
import { isOpen } from '@app/store/order/former-group';
import { memberName, nameInGroup, nameToJoin } from '@app/store/order/name-in-group';
import { lastTypedName, rememberGuest, withNumber } from './guest-names';

/** The page that an invitation to a group order opens. */
@Component({
  selector: 'app-join-group-order',
  imports: [
    BusyButtonComponent,
    DatePipe,
    EmptyStateComponent,
    FieldComponent,
    InputDirective,
    ReactiveFormsModule,
    RouterLink,
    SpinnerComponent,
  ],
  templateUrl: './join-group-order.component.html',
  styleUrl: './group-order-page.scss',
})
export class JoinGroupOrderComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly toast = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly leavingGroup = inject(LeavingGroupService);
  protected readonly mode = inject(ModeService);
  protected readonly home = pageSlug('home');

  private readonly link = inject(ActivatedRoute).snapshot;
  private readonly groupOrderID: string = this.link.params['id'];
  /**
   * Undefined if the link was cut short; readInvitation then fails without sending a request.
   */
  private readonly basketID: string | undefined = this.link.queryParams['basket'];

  private readonly state = this.store.selectSignal((state) => state);
  protected readonly invitation = signal<GroupOrder | null>(null);
  /**
   * Starts with the name last typed for this group, without its number. The pattern refuses blanks
   * alone, of which trimming would leave nothing.
   */
  protected readonly name = new FormControl(lastTypedName(this.groupOrderID), {
    nonNullable: true,
    validators: Validators.pattern(/\S/),
  });
  protected readonly loading = signal(false);
  protected readonly error = signal<string | null>(null);

  /**
   * Null if the guest still has to type a name. Guests who return to the group keep theirs, and with it their
   * lines.
   */
  protected readonly knownName = computed(() => {
    const { order, user } = this.state();
    // Being in some group isn't enough: the name in use counts only if it is this very group.
    const isInGroup = order.groupOrder?.groupOrderID === this.groupOrderID;
    return isInGroup ? nameInGroup(user.user) : nameToJoin(this.groupOrderID, user.user);
  });

  // The host still has to pay, and may have closed the page.
  private readonly isHost = computed(
    () => memberName(this.state().user.user) === this.invitation()?.groupOrderOwner,
  );
  /** As of the invitation's answer, which also tells the time. */
  protected readonly isClosed = computed(() => {
    const invitation = this.invitation();
    // False until an invitation is there, and false for the host at any time.
    return !!invitation && !this.isHost() && !isOpen(invitation, currentTime());
  });

  /** Tells what joining would leave behind: a basket of the guest's own, or another group. */
  protected readonly farewell = computed(() => {
    const { order } = this.state().order;
    // If the guest's order is the group's own, joining leaves nothing behind.
    if (!order || order.orderID === this.invitation()?.order.orderID) return null;
    const ownBasket = "Your own basket makes way for the group's: what is in it now doesn't come along.";
    // A notice about leaving another group goes before the one about the basket. A basket without
    // items needs no farewell.
    return this.leavingGroup.notice ?? (order.items.length ? ownBasket : null);
  });

  constructor() {
    inject(PageService).initialization('join group order', '');
    // Not awaited, which is fine because open catches the failures of the read itself.
    this.open();
  }

  /**
   * Can be called again after a failure: it clears the old message first and ends with either an
   * invitation or a new message.
   */
  protected async open(): Promise<void> {
    this.error.set(null);
    try {
      this.invitation.set(await this.readInvitation());
    } catch (failure) {
      this.error.set(failureText(failure));
    }
  }

  protected async joinGroupOrder(): Promise<void> {
    this.loading.set(true);
    try {
      // The host may have placed the order in the meantime.
      const invitation = await this.readInvitation();
      // Has to come before isClosed(), which is computed from this signal. Otherwise the check
      // would go by the invitation from when the page was opened.
      this.invitation.set(invitation);
      if (!this.isClosed()) await this.join(invitation);
    } catch (failure) {
      // A toast leaves the invitation on the page, so the visitor can try again; the error signal
      // is kept for a failed opening.
      this.toast.danger(failureText(failure));
    }
    this.loading.set(false);
  }

  /**
   * Serves both the opening of the page and the check before joining. The name is sent as null
   * while the guest still has to type one.
   */
  private async readInvitation(): Promise<GroupOrder> {
    if (!this.basketID) throw incompleteLink;
    const request = new GetGroupOrder(this.groupOrderID, this.knownName(), this.basketID);
    const { order } = await this.store.run(request);
    if (!order.invitation) throw incompleteLink;
    return order.invitation;
  }

  /**
   * Called with an invitation that was read a moment ago. A closed group whose order can't be
   * fetched as a former one falls through to joining, so a host whose group is closed but not yet
   * ordered gets back in.
   */
  private async join({ groupOrderID, groupOrderIsOpen, order }: GroupOrder): Promise<void> {
    // Only the host gets here after the group was closed. If the order was placed, there is a receipt.
    if (!groupOrderIsOpen && (await this.store.tryRun(new SetPreviousOrder(order.orderID)))) {
      await this.navigation.navigateToConfirmationPage(order.orderID);
      return;
    }
    const knownName = this.knownName();
    // A typed "Ben" becomes something like "Ben #12": the number from an earlier visit to this
    // group if there was one, otherwise a random one from 10 to 99.
    const name = knownName ?? withNumber(this.name.value.trim(), groupOrderID);
    const request = new JoinGroupOrder(groupOrderID, name, order.orderID);
    const joined = (await this.store.run(request)).order.groupOrder;
    // If the member has signed out in the meantime, they aren't in the group.
    if (joined?.groupOrderID !== groupOrderID) return;
    // Names are stored only after the group was joined, so a failed attempt leaves none behind.
    remembered.guestName.set(name);
    // Only a name that was just typed joins the list in which withNumber looks for former guests.
    if (!knownName) rememberGuest(name, groupOrderID);
    this.store.dispatch(new GetCurrentGroupOrder(name));
    // Someone who left the page during the request isn't pulled over to the menu.
    if (!this.destroyRef.destroyed) await this.navigation.navigateToMenuPage(order.location.locationID);
  }
}

/**
 * Used for a link without a basket and for an answer without an invitation. Standing below the
 * class does no harm, since the methods run after the whole module has been evaluated.
 */
const incompleteLink = new ProviderError('This link is incomplete. Please ask your host to send it again.');
