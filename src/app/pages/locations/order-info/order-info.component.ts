/*
 * Shows the curbside or the delivery form over the brand's background picture, depending on the
 * handoffType in the route. The curbside form gets no inputs and reports nothing here. The
 * delivery form sends its entry up through events, and this component starts the delivery and
 * hands the form, the entry and the running start to showStart. A wish for pickup leads to the
 * page of pickup locations.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { AppStore } from '@app/actions/app-store';
import { DeliveryEntry } from '@app/pages/order-start/delivery-entry';
import { DeliveryForm, showStart } from '@app/pages/order-start/delivery-start';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { map } from 'rxjs';
import { CurbsideInfoFormComponent } from './curbside-info-form.component';
import { DeliveryInfoFormComponent } from './delivery-info-form.component';

/** Asks for the details that a restaurant needs to bring the order to the guest, then starts the order. */
@Component({
  selector: 'app-order-info',
  imports: [CssUrlPipe, CurbsideInfoFormComponent, DeliveryInfoFormComponent],
  template: `
    @if (branding() && theme()?.[0]; as look) {
      @let picture = look.user_onboarding_background;
      <section [style.background-image]="picture && (picture.data.full_url | cssUrl)">
        @switch (infoType()) {
          @case ('curbside') {
            <app-curbside-info-form class="ov-card" />
          }
          @case ('delivery') {
            <app-delivery-info-form
              #form
              class="ov-card"
              (startDeliveryOrderEmit)="start(form, $event)"
              (startDeliveryWithLocation)="start(form, $event)"
              (startPickupOrderEmit)="navigation.navigateToPickupLocationsPage(true)"
            />
          }
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
    }

    section {
      display: grid;
      place-items: center;
      padding: var(--ov-space-2);
      background: center / cover no-repeat;
    }

    .ov-card {
      width: 100%;
      max-width: 544px;
      padding: var(--ov-space-3);
    }
  `,
})
export class OrderInfoComponent {
  private readonly store = inject(AppStore);
  private readonly orderTypes = inject(OrderTypeService);
  protected readonly navigation = inject(NavigationService);

  /**
   * Follows the route's params, so the form also changes when Angular keeps this component for
   * another handoffType. The cast checks nothing: a value other than 'curbside' or 'delivery'
   * matches no case and leaves the section empty.
   */
  protected readonly infoType = toSignal(
    inject(ActivatedRoute).params.pipe(map(({ handoffType }) => handoffType as string)),
  );
  /**
   * The template needs both the branding and the first entry of the theme, and creates no form
   * before they are there.
   */
  protected readonly branding = this.store.selectSignal(({ app }) => app.branding);
  protected readonly theme = this.store.selectSignal(({ app }) => app.theme);

  constructor() {
    inject(PageService).initialization('order info', pageSlug('locations'));
  }

  protected start(form: DeliveryForm, entry: DeliveryEntry): void {
    // Two events of the delivery form end here, so both start an order in the same way. The form
    // is passed in from the template because it exists only while the delivery case is shown.
    showStart(form, entry, this.orderTypes.startDelivery(entry));
  }
}
