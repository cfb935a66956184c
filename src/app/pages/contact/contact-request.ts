/*
 * Builds the restaurant options for the contact form and turns the filled-in form into the request
 * that is sent. Both functions share one text format: an option's value joins the id and a
 * readable text with the separator, and toContactRequest splits it again. Changing the format in
 * one means changing it in the other.
 */
import { ContactRequest } from '@app/records/cms/contact-request';
import { Location } from '@app/records/location';

export interface ContactAnswers {
  firstName: string;
  lastName: string;
  emailAddress: string;
  phoneNumber: string;
  eventDate: string;
  location: string;
  contactReason: string;
  messageContent: string;
}

const separator = '&&';

/** A restaurant that the guest can choose. The value holds its id and how the brand's staff will read it. */
export interface LocationOption {
  value: string;
  text: string;
}

export function locationOption(
  { locationID, name, address }: Location,
  hasShortValue: boolean,
): LocationOption {
  const { city, address1, address2 } = address;
  // Without a city the filter drops the empty part, so the text does not begin with a dash.
  const withStreet = (street: string) => [city, `${name} (${street})`].filter(Boolean).join(' - ');
  const text = withStreet(address2 ? `${address1}, ${address2}` : address1);
  return { text, value: `${locationID}${separator}${hasShortValue ? withStreet(address1) : text}` };
}

export function toContactRequest(answers: ContactAnswers): ContactRequest {
  // An answer without the separator has one part, so the Location key is left out.
  const [locationID, location] = answers.location.split(separator);
  return {
    inquiry_id: `${answers.contactReason}`,
    Name: `${answers.firstName} ${answers.lastName}`,
    Email: answers.emailAddress,
    Phone: answers.phoneNumber,
    Date: answers.eventDate,
    ...(location === undefined ? {} : { Location: location }),
    Message: answers.messageContent,
    location_id: locationID,
  };
}
