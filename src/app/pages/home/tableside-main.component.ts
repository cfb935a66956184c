import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { nameValidator } from '@app/core/forms/validators';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { failureText } from '@app/core/texts/failure-text';
import { ToastService } from '@app/core/texts/toast.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { FooterComponent } from '@app/core/ui/footer.component';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { TableHelpService } from '@app/pages/tableside/table-help.service';
import { AppStore } from '@app/store/catalogue/app-store';
import { SetLocationByID } from '@app/store/catalogue/location.actions';
import { CreateNewOrder } from '@app/store/catalogue/order.actions';
import { firstValueFrom } from 'rxjs';
import { greetWithPromotion } from './home-promotion';

const lostCode = 'There was an issue with the order, please close this tab and scan the QR code again.';

/** What a guest sees who has scanned the code on a table. */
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
  protected readonly help = inject(TableHelpService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly location = this.store.selectSignal(({ location }) => location.selectedLocation);
  protected readonly canBeGroup = computed(() => {
    const { mainSettings, vendorSetup } = this.app();
    // The host has to sign in.
    const hasMembers = vendorSetup?.user_provider !== 'none';
    return hasMembers && !!mainSettings?.show_group_order && !!this.location()?.supportsGroupOrders;
  });

  protected readonly nameForm = inject(NonNullableFormBuilder).group({
    guestName: [sessionStorage.getItem('tablesideGuest') ?? '', [Validators.required, nameValidator]],
    tableNumber: [sessionStorage.getItem('tablenumber') ?? '', Validators.pattern(/^[a-z\d]*$/i)],
    isGroupOrder: false,
  });
  protected readonly loading = signal(false);
  protected readonly errorText = signal('');
  private readonly locationID = sessionStorage.getItem('tablesidelocation');

  constructor() {
    greetWithPromotion();
    const { guestName, tableNumber } = this.nameForm.controls;
    if (this.locationID) {
      this.store.dispatch(new SetLocationByID(this.locationID)).subscribe({ error: () => {} });
    }
    this.store
      .whenSet(({ app }) => app.mainSettings)
      .subscribe((settings) => {
        if (settings.allow_manual_tablenumber_entry) tableNumber.addValidators(Validators.required);
      });
    this.store
      .select(({ user }) => user.user)
      .pipe(takeUntilDestroyed())
      .subscribe((user) => {
        if (user && !user.isGuest) guestName.setValue(`${user.firstName} ${user.lastName}`);
      });
  }

  protected async startOrderClicked(): Promise<void> {
    const { guestName, tableNumber, isGroupOrder } = this.nameForm.getRawValue();
    this.nameForm.markAllAsTouched();
    this.errorText.set(this.locationID ? '' : lostCode);
    if (this.nameForm.invalid || !this.locationID) return;

    if (tableNumber) sessionStorage.setItem('tablenumber', tableNumber);
    if (isGroupOrder && this.canBeGroup()) {
      await this.navigation.navigateToGroupOrderDetailsPage();
      return;
    }
    this.loading.set(true);
    try {
      if (!this.hasOrderHere()) {
        const order = new CreateNewOrder(this.locationID, HandoffType.dineIn, undefined, tableNumber);
        await firstValueFrom(this.store.dispatch(order));
      }
      sessionStorage.setItem('tablesideGuest', guestName);
      await this.navigation.navigateToMenuPage(this.locationID);
    } catch (failure) {
      this.errorText.set(failureText(failure));
      this.toast.danger(this.errorText());
    }
    this.loading.set(false);
  }

  /** Who comes back to this page goes on with the order. */
  private hasOrderHere(): boolean {
    const { order } = this.store.snapshot.order;
    return (
      !!order?.items.length &&
      order.handoffType === HandoffType.dineIn &&
      order.location.locationID === this.locationID
    );
  }
}
