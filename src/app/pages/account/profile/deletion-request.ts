/*
 * Composes subject and body as plain text first and encodes them only when the address is put
 * together.
 */
import { VendorFacts } from '@app/core/providers/vendor';
import { User } from '@app/records/user';

/** A `mailto:` address that prepares an e-mail to the vendor's support, asking to delete the account. */
export function deletionRequest(
  { support, address, asksForBrowser }: NonNullable<VendorFacts['deletesByMail']>,
  projectKey: string,
  { firstName, lastName, phoneNumber, email }: User,
): string {
  // An empty key would have no first letter for the next line, so 'default' takes its place.
  const key = projectKey || 'default';
  // 'solMASA' becomes 'S' and 'olmasa', hence 'Solmasa'.
  const brand = key[0].toUpperCase() + key.slice(1).toLowerCase();
  // filter(Boolean) drops a missing name along with its space; the browser's line is spread in
  // only on request.
  const body = [
    `Hi ${support} Support,`,
    '',
    `On behalf of the member, they have requested in our integrated UI to delete their data linked to ${brand}:`,
    '',
    `Member Name: ${[firstName, lastName].filter(Boolean).join(' ')}`,
    `Member Phone Number: ${phoneNumber ?? ''}`,
    `Email Contact: ${email}`,
    ...(asksForBrowser ? [`Request source: ${navigator.userAgent}`] : []),
    '',
    'Please delete their account data immediately and respond to customer with deletion confirmation.',
    '',
    'Thanks,',
    'The Orvanta Team',
  ].join('\n');
  const subject = `Delete Member Submission - ${brand}`;
  // Encoding turns line breaks into %0A and an ampersand into %26, which would otherwise end the
  // parameter.
  return `mailto:${address}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`;
}
