/*
 * Turns Paytronix's notifications and referrals into the app's own records, without keeping state
 * or sending requests.
 */
import { InboxMessage } from '@app/records/inbox-message';
import { Referral } from '@app/records/referral';
import { toDate } from '../to-date';
import { PaytronixMessage, PaytronixReferral } from './paytronix-records';

export enum PaytronixReferralStatus {
  INVITATION_SENT = 'INVITATION_SENT',
  ENROLLED = 'ENROLLED',
  REWARD_EARNED = 'REWARD_EARNED',
  CARD_LINKED = 'CARD_LINKED',
  CARD_USED = 'CARD_USED',
}

export function ptxNotificationToInboxMessage(message: PaytronixMessage, readCodes: string[]): InboxMessage {
  // The code becomes a string because readCodes holds strings: 42 counts as read if the list has
  // "42".
  const messageID = String(message.code);
  return {
    messageID,
    title: message.senderName ? `From: ${message.senderName}` : 'New Message',
    body: message.message,
    imageURL: message.pullImageLink,
    date: toDate(message.date),
    read: readCodes.includes(messageID),
  };
}

export function ptxUserReferralToReferral({ email, status, reward }: PaytronixReferral): Referral {
  return { email, status: ptxUserReferralStatusToReferralStatus(status), reward };
}

export function ptxUserReferralStatusToReferralStatus(status: string): Referral['status'] {
  if (status === PaytronixReferralStatus.INVITATION_SENT) return 'pending';
  // The in operator looks at the enum's keys, so each key must stay equal to its value. CARD_USED
  // gives 'enrolled', an unknown status undefined.
  return status in PaytronixReferralStatus ? 'enrolled' : undefined;
}
