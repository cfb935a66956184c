import { Injector } from '@angular/core';
import { loadPart } from '@app/core/network/load-part';
import { firstValueFrom } from 'rxjs';
import type { OrderTypeService } from './order-type.service';

/** Downloads `OrderTypeService` when it is needed, for code that is part of the first download. */
export async function loadOrderTypes(injector: Injector): Promise<OrderTypeService> {
  const { OrderTypeService } = await firstValueFrom(loadPart(() => import('./order-type.service'), 3));
  return injector.get(OrderTypeService);
}
