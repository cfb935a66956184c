import { Injector } from '@angular/core';
import { loadAwaitedPart } from '@app/core/network/load-part';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { firstValueFrom } from 'rxjs';
import type { OrderTypeService } from './order-type.service';

/** Downloads `OrderTypeService` when it is needed, for code that is part of the first download. */
export async function loadOrderTypes(injector: Injector): Promise<OrderTypeService> {
  const loading$ = loadAwaitedPart(() => import('./order-type.service'), injector.get(AppRestartService));
  const { OrderTypeService } = await firstValueFrom(loading$);
  return injector.get(OrderTypeService);
}
