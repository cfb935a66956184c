/*
 * Renders one form that applies a coupon or removes it, depending on whether the order in the
 * store has an applied code. The coupon service owns the field, the loading state and the
 * requests; this component picks the action on submit and looks after the focus. After a change,
 * the field and the button's text both follow the order.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { UtilityService } from '@app/core/utility/utility.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { CouponService } from './coupon.service';

@Component({
  selector: 'app-coupon',
  imports: [BusyButtonComponent, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <form (submit)="submit($event)">
      <app-field label="Coupon Code">
        <input
          appInput
          id="promoCode"
          placeholder="Coupon Code"
          autocomplete="off"
          autocapitalize="characters"
          [formControl]="coupon.promoCode"
          (focus)="utility.scrollToCenter('promoCode')"
        />
      </app-field>
      <button class="ov-primary-btn" [appBusy]="coupon.promoLoading()">
        {{ hasCoupon() ? 'Remove' : 'Apply' }}
      </button>
    </form>
  `,
  styles: `
    form {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1);
      align-items: end;
    }

    // With large letters the button stands below, since the field needs room for a code.
    app-field {
      flex: 1 1 8rem;
    }
  `,
})
export class CouponComponent {
  protected readonly coupon = inject(CouponService);
  protected readonly utility = inject(UtilityService);
  protected readonly hasCoupon = inject(AppStore).selectSignal(
    ({ order }) => !!order.order?.appliedCouponCode,
  );

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    // The field is disabled as soon as its code is applied, and would lose the focus.
    this.coupon.promoCode.statusChanges.pipe(takeUntilDestroyed()).subscribe((status) => {
      // The focus moves only if it is inside this component. A code from a link can disable the
      // field while the guest is typing elsewhere, and that mustn't pull them away.
      const hasFocus = element.contains(document.activeElement);
      if (status === 'DISABLED' && hasFocus) element.querySelector('button')!.focus();
    });
  }

  protected submit(event: Event): void {
    // Otherwise the browser would reload the page.
    event.preventDefault();
    // The store decides, not the text in the field. Neither promise is awaited, since the service
    // turns failures into messages itself.
    if (this.hasCoupon()) this.coupon.removePromoCode();
    else this.coupon.addPromoCode();
  }
}
