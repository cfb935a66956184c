/*
 * Checks through the started app how `ContentService` copes with content that is missing or
 * incomplete. A failed read of the locations must give back the vendor's record, and the numbers
 * for itwercs must fall back to another entry or to NaN. Each test sets its answers with
 * `answerNext` before it starts the app.
 */
import { ErrorHandler } from '@angular/core';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { ContentService } from './content.service';

describe('ContentService', () => {
  it('leaves a location as it is when the brand’s content can’t be read', async () => {
    // A failed read isn't remembered, so both calls below ask for the locations again and must
    // both meet the failure.
    await answerNext({ call: 'items/locations', count: 100 });
    const quiet = { provide: ErrorHandler, useValue: { handleError() {} } };
    const content = (await startApp({ providers: [quiet] })).inject(ContentService);
    const location = { locationID: '101', name: 'Riverside' } as Location;

    expect(await firstValueFrom(content.getLocationWithMapIconURL(location))).toBe(location);
    expect(await firstValueFrom(content.getSingleLocationWithSlug(location))).toBe(location);
  });

  it('knows the brand’s numbers at itwercs', async () => {
    const data = { handoff_type: { 0: 11, 5: '12' }, payment_type: { 0: 20, 4: 24 } };
    await answerNext({ call: 'items/itwercs_config', status: 200, body: { data } });
    const content = (await startApp()).inject(ContentService);
    // The missing handoff is written into this very order as dine-in, whose entry is the text '12'
    // under 5. It has to come out as a number.
    const order = { handoffType: null as HandoffType | null } as Order;

    expect(await firstValueFrom(content.getDestinationId(order))).toBe(12);
    expect(order.handoffType).toBe(HandoffType.dineIn);
    // Delivery has no entry here, and the 11 under 0 must not stand in for it: only payments fall
    // back to entry 0.
    expect(
      await firstValueFrom(content.getDestinationId({ handoffType: HandoffType.delivery } as Order)),
    ).toBeNaN();
    const tenderOf = async (TenderId: number) =>
      (await firstValueFrom(content.getTenderTypeFromCardBrand({ TenderId, amount: 5 }))).TenderId;
    // 4 has its own entry, 24. 9 has none, so it gets the 20 under 0.
    expect([await tenderOf(4), await tenderOf(9)]).toEqual([24, 20]);
  });

  // `Number` would turn both null and '' into 0, which looks like a real number at itwercs, so
  // such entries have to be skipped first.
  it.each([
    [{ handoff_type: { 0: null }, payment_type: { 0: 20, 7: null } }, 20],
    [{ handoff_type: { 0: '' }, payment_type: { 0: 20, 7: '' } }, 20],
    [{ handoff_type: null, payment_type: null }, NaN],
  ])('takes an empty number at itwercs for a missing one: %j', async (data, tender) => {
    await answerNext({ call: 'items/itwercs_config', status: 200, body: { data } });
    const content = (await startApp()).inject(ContentService);
    const order = { handoffType: HandoffType.pickup } as Order;

    expect(await firstValueFrom(content.getDestinationId(order))).toBeNaN();
    expect(await firstValueFrom(content.getTenderTypeFromCardBrand({ TenderId: 7 }))).toEqual({
      TenderId: tender,
    });
  });
});
