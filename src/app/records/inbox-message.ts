/**
 * Describes an inbox message and counts the unread ones.
 */
export interface InboxMessage {
  messageID: string;
  title: string;
  body: string;
  imageURL?: string;
  date: Date;
  read: boolean;
}

/**
 * A missing list gives 0.
 */
export function countUnread(messages: InboxMessage[] | null | undefined): number {
  return messages?.filter(({ read }) => !read).length ?? 0;
}
