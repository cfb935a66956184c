/*
 * Builds the address for two vendors from their own facts and parses it as a URL, so that the
 * decoded subject and body can be checked.
 */
import { vendors } from '@app/integrations/vendors';
import { User } from '@app/records/user';
import { deletionRequest } from './deletion-request';

const member = { firstName: 'Ana', lastName: 'Lee', phoneNumber: '6145550106', email: 'ana@example.com' };

it.each([
  ['spendgo', 'Hi Spendgo Support,', true],
  ['personica', 'Hi Personica Support,', false],
])('asks %s by mail', (vendor, greeting, tellsBrowser) => {
  const write = (from: object) =>
    deletionRequest(vendors.factsOf(vendor).deletesByMail!, 'solMASA', from as User);
  // The key 'solMASA' has to come out as 'Solmasa' in the subject.
  const mail = new URL(write(member));
  const lines = mail.searchParams.get('body')!.split('\n');

  expect(mail.pathname).toMatch(/@/);
  expect(mail.searchParams.get('subject')).toBe('Delete Member Submission - Solmasa');
  expect(lines[0]).toBe(greeting);
  expect(lines.slice(4, 7)).toEqual([
    'Member Name: Ana Lee',
    'Member Phone Number: 6145550106',
    'Email Contact: ana@example.com',
  ]);
  expect(lines.includes(`Request source: ${navigator.userAgent}`)).toBe(tellsBrowser);
  // Missing parts must be left out and not written as the word null.
  expect(write({ ...member, lastName: null, phoneNumber: null })).not.toContain('null');
});
