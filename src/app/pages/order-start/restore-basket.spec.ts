/*
 * Checks that a failed read of the basket reaches the caller as an error, and that a later try on
 * the same store still finds the order.
 */
import { answerNext } from '@testing/answer-next';
import { addProduct, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { restoreBasket } from './restore-basket';

it('fails if the basket can’t be read, instead of saying that there is none', async () => {
  const before = await startApp();
  await startOrder(before);
  const { orderID } = await addProduct(before);
  // The second app gets new services, so its store has to read the basket again.
  TestBed.resetTestingModule();
  const { store } = await startApp();
  hurryTimers();
  await answerNext({ call: 'GET .*/baskets/[^/]+$', status: 503, count: 4 });

  await expect(firstValueFrom(restoreBasket(store))).rejects.toMatchObject({ status: 503 });

  expect(await firstValueFrom(restoreBasket(store))).toMatchObject({ orderID });
});
