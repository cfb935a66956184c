import type { DatacapCreditAnswer, DatacapCreditBody } from '@app/integrations/datacap/datacap-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { toCents, toDollars } from '../../shop/money';
import { refusedCards } from '../../shop/triggers';

/** Takes card payments by the tokens that its script makes. A declined card is no error here, only another status. */
export function datacap(): Hono {
  const app = new Hono();
  let count = 0;

  // Holds the amount, and the tip on top of it.
  app.post('/payapi/credit/preauth', async (c) => {
    const body = await readBody<DatacapCreditBody>(c);
    return c.json(charge(body, Number(body.Amount) + Number(body.Tip)));
  });

  app.post('/payapi/credit/sale', async (c) => {
    const body = await readBody<DatacapCreditBody>(c);
    return c.json(charge(body, Number(body.Amount)));
  });

  function charge({ Token, Tip }: DatacapCreditBody, dollars: number): DatacapCreditAnswer {
    const [, lastFour = ''] = Token.split('-');
    const isDeclined = !lastFour || lastFour in refusedCards;
    const number = String(++count).padStart(6, '0');
    return {
      Status: isDeclined ? 'Declined' : 'Approved',
      Message: isDeclined ? 'DECLINED' : 'APPROVED',
      Account: `************${lastFour}`,
      Expiration: '1230',
      Brand: 'VISA',
      AuthCode: isDeclined ? '' : number,
      Authorized: isDeclined ? '0.00' : toDollars(toCents(dollars)).toFixed(2),
      RefNo: number,
      Token,
      Tip,
    };
  }

  return app;
}
