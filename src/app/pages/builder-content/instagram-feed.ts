/*
 * Asks Instagram for up to twelve posts with the given token, and throws on a refusal.
 */
import { timelyFetch } from '@app/core/network/timely-fetch';
import { environment } from '@environments/environment';

const fields = 'caption,id,media_type,media_url,permalink,thumbnail_url,timestamp,username';

/** The latest posts of the account to which the token belongs. */
export async function readInstagramFeed(token: string): Promise<unknown[]> {
  const query = new URLSearchParams({ fields, access_token: token, limit: '12' });
  const response = await timelyFetch(`${environment.instagramAPI}/me/media?${query}`);
  // fetch only rejects when the network fails, so a refusal has to be turned into an error here.
  if (!response.ok) throw new Error(`Instagram answers ${response.status}`);
  return (await response.json()).data ?? [];
}
