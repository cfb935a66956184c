import { Injector } from '@angular/core';
import { loadPart } from '@app/core/network/load-part';
import { firstValueFrom } from 'rxjs';
import type { OrderTypeService } from './order-type.service';

/** The way into ordering, for code that is there before anyone orders. */
export async function loadOrderTypes(injector: Injector): Promise<OrderTypeService> {
  const { OrderTypeService } = await firstValueFrom(loadPart(() => import('./order-type.service'), 3));
  return injector.get(OrderTypeService);
}
