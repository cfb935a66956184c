/*
 * Answers a kiosk's card requests with the `PinPad` as both reader and till. One endpoint serves
 * refunds, voids, cancellations and sales, told apart by `TranCode`. A sale waits for a press on
 * the reader and then puts the amount into the till, under a number that a later refund or void
 * uses to remove it. Refusals are ordinary answers with a `CmdStatus`, not HTTP errors.
 */
import type { TStream, TranCloudAnswer } from '@app/integrations/trancloud/trancloud-records';
import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { readBody } from '../read-body';
import { toCents } from '../shop/money';
import type { PinPad, Press } from './pin-pad';

/**
 * A press that isn't listed here, such as "slow bank", lets the sale go through.
 */
const refusals: Partial<Record<Press, string>> = {
  'declined card': 'DECLINED',
  cancel: 'Action canceled',
  'lost reader': 'Pin pad not reachable',
};

/** Stands in for Datacap's service, which kiosks call directly, not through the platform. */
export function trancloud(pad: PinPad): Hono {
  const app = new Hono();
  let sequence = 10;

  app.post('/ProcessEMVTransaction', async (c) => {
    if (!c.req.header('Authorization')?.startsWith('Basic ')) {
      throw new HTTPException(401, { message: 'Unauthorized' });
    }
    const { TStream } = await readBody<{ TStream: TStream }>(c);
    // Both parts become one set of fields; if a name occurs in both, the value from `Admin`
    // counts.
    const fields = { ...TStream.Transaction, ...TStream.Admin };
    // The first number sent is "0000000020". `more` comes last so that it can replace these
    // values, and an undefined `SequenceNo` disappears from the JSON.
    const answer = (more: Partial<TranCloudAnswer>) =>
      c.json({
        RStream: {
          SequenceNo: String((sequence += 10)).padStart(10, '0'),
          CmdStatus: 'Success',
          ...more,
        },
      });
    const refuse = (TextResponse: string) =>
      answer({
        SequenceNo: undefined,
        CmdStatus: TextResponse === 'DECLINED' ? 'DECLINED' : 'Error',
        TextResponse,
      });
    if (!fields['SequenceNo']) return refuse('Sequence number missing');

    // Refunds and voids need just the till, so they come before the check for the reader and work
    // while it is lost.
    if (fields['TranCode'] === 'ReturnByRecordNo') {
      // `delete` is false for an unknown number, so giving the same payment back twice is refused.
      return pad.till.delete(String(fields['RecordNo'])) ? answer({}) : refuse('Record not found');
    }
    if (fields['TranCode'] === 'EMVVoidSale') {
      return pad.till.delete(String(fields['AuthCode'])) ? answer({}) : refuse('Payment not found');
    }
    if (!pad.isThere) return refuse('Pin pad not reachable');
    // The waiting sale gets null from `askForCard` and is refused, while this request goes on to
    // the plain success below.
    if (fields['TranCode'] === 'TransactionCancel') pad.end();
    if (fields['TranCode'] !== 'EMVSale') return answer({});

    if (!fields['MerchantID'] || !fields['TranDeviceID']) return refuse('Invalid merchant');
    // Must come before `askForCard`, which would end the sale that is still waiting.
    if (pad.cents !== null) return refuse('Pin pad busy');
    const { Purchase } = fields['Amount'] as { Purchase: string };
    const cents = toCents(Number(Purchase));
    const press = await pad.askForCard(cents);
    const refusal = press ? refusals[press] : 'Transaction canceled by the register';
    if (refusal) return refuse(refusal);

    const number = await pad.take(cents);
    // The amount is already in the till here, so the payment exists although the kiosk gets an
    // error.
    if (pad.losesAnswer) throw new HTTPException(504, { message: 'Gateway Timeout' });
    return answer({
      CmdStatus: 'APPROVED',
      RefNo: number,
      RecordNo: number,
      AuthCode: number,
      ApplicationLabel: 'VISA CREDIT',
      EntryMethod: 'CHIP',
    });
  });

  return app;
}
