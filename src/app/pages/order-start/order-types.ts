import { Injector } from '@angular/core';
import { ProgressService } from '@app/core/navigation/progress.service';
import type { OrderTypeService } from './order-type.service';

/** Downloads `OrderTypeService` when it is needed, for code that is part of the first download. */
export async function loadOrderTypes(injector: Injector): Promise<OrderTypeService> {
  const progress = injector.get(ProgressService);
  const { OrderTypeService } = await progress.download(() => import('./order-type.service'));
  return injector.get(OrderTypeService);
}
