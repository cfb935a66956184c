import type { DatacapCreditAnswer, DatacapCreditBody } from '@app/integrations/datacap/datacap-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import { toCents, toDollars } from '../../shop/money';
import { refusedCards } from '../../shop/triggers';

/**
 * Charges cards by the tokens of its script. A declined card is not an error here, but an answer with another
 * status.
 */
export function datacap(): Hono {
  const app = new Hono();
  let count = 0;

  // Reserves the amount, to which the tip is added.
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
      Status: isDeclined ? 'DECLINED' : 'Success',
      Message: isDeclined ? 'DECLINED' : 'APPROVED',
      Account: `************${lastFour}`,
      Expiration: '1240',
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
