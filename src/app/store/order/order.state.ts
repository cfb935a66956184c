import { Injectable } from '@angular/core';
import { SetCurrencyCode } from '@app/store/catalogue/order.actions';
import { OrderContext, OrderStateModel, orderDefaults } from '@app/store/catalogue/order-state.model';
import { Action, State } from '@ngxs/store';

@State<OrderStateModel>({ name: 'order', defaults: orderDefaults })
@Injectable()
export class OrderState {
  @Action(SetCurrencyCode)
  setCurrencyCode(ctx: OrderContext, { order }: SetCurrencyCode) {
    ctx.patchState({ currencyCode: order.location?.address?.country === 'CA' ? 'CAD' : 'USD' });
  }
}
