/**
 * Describes one inbox message, of which only the image may be missing.
 */
export interface InboxMessage {
  messageID: string;
  title: string;
  body: string;
  imageURL?: string;
  date: Date;
  read: boolean;
}
