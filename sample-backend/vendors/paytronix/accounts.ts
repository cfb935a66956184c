/*
 * Signs up loyalty members, changes and deletes them, and resets their passwords in the shape of
 * Paytronix's API. A profile is split in two: names and phone lie on the shop's account, the other
 * fields in the loyalty member's details, and change writes both for signing up and for editing. A
 * taken address and an unknown one in a reset are answered as results, while other refusals are
 * thrown.
 */
import type { PaytronixEnrollment } from '@app/integrations/paytronix/paytronix-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import type { Account } from '../../shop/account';
import { registerLookalike } from '../../shop/demo-members';
import type { LoyaltyMember } from '../../shop/loyalty';
import { Refusal } from '../../shop/refusal';
import type { Shop } from '../../shop/shop';
import { members } from '../../shop/triggers';
import { issueToken } from './tokens';

/** Each text comes in a list with one entry. */
type TypedFields = Record<string, unknown>;

interface Enrollment {
  printedCardNumber?: string;
  setUserFields: TypedFields;
  setAccountFields: { favoriteStore?: { code: string }[]; externalAccounts?: ExternalAccount[] };
  /**
   * Used by editExternalAccounts, which sends the list at the top level. Signing up and editing
   * send it inside setAccountFields.
   */
  externalAccounts?: ExternalAccount[];
}

interface ExternalAccount {
  accountCode: string;
  integration: string;
}

const taken = { result: 'uniquenessConflict', conflictingFields: ['email'] } satisfies PaytronixEnrollment;

/** Signing up, changing the profile, and deleting the account. */
export function accounts(shop: Shop): Hono {
  const app = new Hono();
  // Reset codes that were sent and not used yet. They point to the account itself, so a code still
  // works after the member's address has changed.
  const codes = new Map<string, Account>();

  app.post('/enrollment/createAndRegister.json', async (c) => {
    const { setUserFields, setAccountFields } = await readBody<Enrollment>(c);
    const { email, mobilePhone, password, ...fields } = readTyped(setUserFields);
    if (email === members.refused) throw new Refusal('We can not open an account for you.');
    // Answered instead of thrown, because the answer has to name the conflicting field.
    if (shop.accountByEmail(email)) return c.json(taken);
    const account = shop.register({
      email,
      firstName: fields['firstName'],
      lastName: fields['lastName'],
      phone: mobilePhone ?? '',
      password,
    });
    // Needs the registered account. It writes the names and the phone once more with the same
    // values, and adds the details that register doesn't take.
    change(shop.loyalty.of(account), { setUserFields, setAccountFields });
    return c.json({ result: 'success', oauthTokens: issueToken(shop, account) });
  });

  app.post('/enrollment/editAccount.json', async (c) => {
    const body = await readBody<Enrollment & { access_token: string }>(c);
    const account = shop.account(body.access_token);
    const { email } = readTyped(body.setUserFields);
    const owner = shop.accountByEmail(email);
    // A free address has no owner, and an unchanged one belongs to this account. Both may go on.
    if (owner && owner !== account) return c.json(taken);
    if (account.email !== email) shop.changeEmail(account, email);
    change(shop.loyalty.of(account), body);
    return c.json({ result: 'success' });
  });

  app.post('/enrollment/editExternalAccounts.json', async (c) => {
    const { printedCardNumber, externalAccounts } = await readBody<Enrollment>(c);
    const member = memberWith(printedCardNumber);
    connect(member, externalAccounts);
    return c.json({ result: 'success', oauthTokens: issueToken(shop, member.account) });
  });

  app.delete('/enrollment/userByPrintedCardNumber.json', (c) => {
    const member = memberWith(c.req.query('printedCardNumber'));
    shop.loyalty.leave(member);
    shop.removeAccount(member.account);
    return c.json({ result: 'success' });
  });

  app.post('/guestmanagement/generateAndSendGuestResetPasswordCode.json', async (c) => {
    const { email } = await readBody<{ email: string }>(c);
    // Must come before the lookup, which can then find what this call registers.
    registerLookalike(shop, email);
    const account = shop.accountByEmail(email);
    if (!account) return c.json({ result: 'failure', errorCode: 'deliver_code.no_active_accounts' });
    const code = `code-for-${account.email}`;
    codes.set(code, account);
    shop.mails.unshift({
      to: account.email,
      subject: 'Choose a new password',
      link: `/user/reset-password?resetcode=${encodeURIComponent(code)}`,
    });
    return c.json({ result: 'success' });
  });

  app.post('/guestmanagement/resetGuestPassword.json', async (c) => {
    const { resetPasswordCode, newPassword } = await readBody<Record<string, string>>(c);
    const account = codes.get(resetPasswordCode);
    if (!account) throw new Refusal('This link has expired. Please ask for a new one.');
    account.password = newPassword;
    // A used code is forgotten, so the same link is refused the next time unless a new request has
    // put the code back.
    codes.delete(resetPasswordCode);
    return c.json({ result: 'success' });
  });

  // Throws for an unknown card, so callers can use the member without a check.
  function memberWith(cardNumber: string | undefined): LoyaltyMember {
    const member = shop.loyalty.findCard(cardNumber);
    if (!member) throw new Refusal('Nobody has this card.');
    return member;
  }

  return app;
}

/**
 * Expects the whole profile: a missing name is written as undefined and a missing phone as an
 * empty text, whereas a missing detail keeps its old value. The four underscored fields are taken
 * out so that they don't end up among the details; the address is changed by the caller.
 */
function change(member: LoyaltyMember, { setUserFields, setAccountFields }: Enrollment): void {
  const {
    email: _email,
    username: _username,
    password: _password,
    style: _style,
    ...fields
  } = readTyped(setUserFields);
  const { firstName, lastName, mobilePhone, ...details } = fields;
  Object.assign(member.account, { firstName, lastName, phone: mobilePhone ?? '' });
  Object.assign(member.details, details);
  const [favoriteStore] = setAccountFields.favoriteStore ?? [];
  // Without a list the favorite store stays as it is. An empty list writes undefined and so clears
  // it.
  if (setAccountFields.favoriteStore) Object.assign(member.details, { favoriteStore });
  connect(member, setAccountFields.externalAccounts);
}

/**
 * The details have room for one external account, so the last entry of the list wins. An empty or
 * missing list changes nothing.
 */
function connect({ details }: LoyaltyMember, accounts: ExternalAccount[] = []): void {
  for (const { accountCode, integration } of accounts) {
    Object.assign(details, { externalAccountCode: accountCode, externalIntegration: integration });
  }
}

/**
 * Accepts a list as well as a bare value: both ['Ann'] and 'Ann' give 'Ann'. An empty list gives
 * undefined, although the type says text.
 */
function readTyped(fields: TypedFields): Record<string, string> {
  return Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, [value].flat()[0] as string]),
  );
}
