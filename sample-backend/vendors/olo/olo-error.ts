import { HTTPException } from 'hono/http-exception';

/** Olo's own numbers, as far as the app tells them apart. */
export const errorNumber = {
  registrationRefused: 6,
  basketNotTransferable: 9,
  invalidToken: 101,
  invalidRequest: 200,
  restaurantClosed: 218,
};

const forbidden = [errorNumber.registrationRefused, errorNumber.invalidToken];

/** What Olo answers instead of doing as it was asked. `message` is a sentence for the guest. */
export class OloError extends HTTPException {
  constructor(message: string, num = errorNumber.invalidRequest) {
    const status = forbidden.includes(num) ? 403 : 400;
    super(status, { message, res: Response.json({ code: num, num, message }, { status }) });
  }
}
