import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { showFault } from '@app/core/forms/show-fault';
import { nameValidator, requiredText } from '@app/core/forms/validators';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { FooterComponent } from '@app/core/ui/footer.component';
import { isHost } from '@app/records/group-order';
import { HandoffType } from '@app/records/handoff-type';
import { User } from '@app/records/user';
import { offersGroupOrders } from '@app/pages/group-order/offers-group-orders';
import { LeavingGroupService } from '@app/pages/order-start/leaving-group.service';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { TableHelpService } from '@app/pages/tableside/table-help.service';
import { AppStore } from '@app/actions/app-store';
import { SetLocationByID } from '@app/actions/location.actions';
import { CreateNewOrder } from '@app/actions/order.actions';
import { greetWithPromotion } from './home-promotion';

const lostCode = 'There was an issue with the order, please close this tab and scan the QR code again.';

/** The start page of guests who have scanned the code on a table. */
@Component({
  selector: 'app-tableside-main',
  imports: [BusyButtonComponent, FieldComponent, FooterComponent, InputDirective, ReactiveFormsModule],
  templateUrl: './tableside-main.component.html',
  styleUrl: './tableside-main.component.scss',
})
export class TablesideMainComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly toast = inject(ToastService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly guest = inject(TableGuestService);
  private readonly leavingGroup = inject(LeavingGroupService);
  protected readonly help = inject(TableHelpService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly location = this.store.selectSignal(({ location }) => location.selectedLocation);
  protected readonly canBeGroup = computed(() => offersGroupOrders(this.app(), this.location()));

  /** Only what the guest types is checked. The restaurant may call its tables "B-4" or "Patio 3". */
  private readonly checkTypedTable: ValidatorFn = (control) =>
    control.pristine || control.value === this.guest.scannedTable
      ? null
      : Validators.pattern(/^[a-z\d]*$/i)(control);

  protected readonly nameForm = inject(NonNullableFormBuilder).group({
    guestName: requiredText(nameValidator),
    tableNumber: [remembered.tableNumber.get() ?? '', this.checkTypedTable],
    isGroupOrder: false,
  });
  protected readonly loading = signal(false);
  protected readonly errorText = signal('');
  private readonly welcomed = this.guest.welcome(inject(Router).navigated);
  private readonly locationID = remembered.tableLocation.get();

  constructor() {
    inject(PageService).initialization('Welcome', '');
    greetWithPromotion();
    const { guestName, tableNumber } = this.nameForm.controls;
    this.welcomed.then(
      () => {
        if (this.destroyRef.destroyed) return;
        if (!guestName.value) guestName.setValue(this.guest.name);
        // The last guest may have typed another number.
        if (tableNumber.pristine) tableNumber.setValue(remembered.tableNumber.get() ?? '');
        this.followUser();
      },
      () => {},
    );
    tableNumber.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((number) => this.guest.rememberTable(tableNumber.valid ? number : ''));
    if (this.locationID) {
      this.store.tryRun(new SetLocationByID(this.locationID));
    }
    this.store
      .whenSet(({ app }) => app.mainSettings)
      .subscribe((settings) => {
        if (settings.allow_manual_tablenumber_entry) tableNumber.addValidators(Validators.required);
      });
  }

  protected async startOrderClicked(): Promise<void> {
    const { guestName, tableNumber, isGroupOrder } = this.nameForm.getRawValue();
    this.nameForm.markAllAsTouched();
    this.errorText.set(this.locationID ? '' : lostCode);
    if (this.nameForm.invalid) return showFault('app-tableside-main');
    if (!this.locationID) return;

    this.loading.set(true);
    try {
      // If a member was at the table before, they have to be signed out first.
      await this.welcomed.catch(() => this.guest.leave());
      this.guest.rememberTable(tableNumber);
      // Friends who stay in their group go on with its order.
      if (!this.hasOrderHere(guestName) && (await this.leavingGroup.mayOrderApart())) {
        const order = new CreateNewOrder(this.locationID, HandoffType.dineIn, undefined, tableNumber);
        await this.store.run(order);
      }
      // If the guest has left the page, don't navigate.
      if (this.destroyRef.destroyed) return;
      this.guest.rememberName(guestName);
      if (isGroupOrder && this.canBeGroup()) {
        await this.navigation.navigateToGroupOrderDetailsPage();
      } else {
        await this.navigation.navigateToMenuPage(this.locationID);
      }
    } catch (failure) {
      this.errorText.set(failureText(failure));
      this.toast.danger(this.errorText());
    }
    this.loading.set(false);
  }

  /** After a sign-out the member's name is removed from the form. A name that a guest has typed stays. */
  private followUser(): void {
    const { guestName } = this.nameForm.controls;
    let isMembers = false;
    this.store
      .select(({ user }) => user.user)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((user) => {
        if (user && !user.isGuest) {
          isMembers = true;
          guestName.setValue(fullName(user));
        } else if (user) {
          if (isMembers) guestName.reset();
          isMembers = false;
        }
      });
  }

  /**
   * A guest who returns to this page goes on with the order, and a host with the group's, also while it is empty.
   * Another guest starts a new one.
   */
  private hasOrderHere(guestName: string): boolean {
    const { order, groupOrder } = this.store.snapshot.order;
    return (
      !!order &&
      (order.items.length > 0 || isHost(groupOrder)) &&
      order.handoffType === HandoffType.dineIn &&
      order.location.locationID === this.locationID &&
      this.isSameGuest(guestName, this.guest.name)
    );
  }

  /** Guests who sign in after they have begun to order may have typed only their first name before. */
  private isSameGuest(...names: [string, string]): boolean {
    const { user } = this.store.snapshot.user;
    const own = user && !user.isGuest ? [user.firstName ?? '', fullName(user)].map(plain) : [];
    const [now, before] = names.map(plain);
    return now === before || (own.includes(now) && own.includes(before));
  }
}

function fullName({ firstName, lastName }: User): string {
  return [firstName, lastName].filter(Boolean).join(' ');
}

/** Keyboards of phones add capitals and blanks by themselves. */
function plain(name: string): string {
  return name.trim().toLowerCase();
}
