import { API_ORIGIN } from '#base/settings';
import { bearer } from '#core/http/httpFetch';
import { callService, type Token } from './callService';
import { servicePath } from './servicePath';

export const getChannelFeed = (token: Token, limit = 100) =>
  callService('GET /channel/feed', { token, query: { limit } });

/** An address of the picture on this page. Who asks gives it back with `URL.revokeObjectURL`. */
export async function fetchChannelFeedImage(token: Token, id: string): Promise<string> {
  const path = servicePath('GET /channel/feed/{id}/image', { id });
  const response = await fetch(API_ORIGIN + path, { headers: bearer(token), credentials: 'include' });
  if (!response.ok) throw new Error(`channel feed image ${response.status}`);
  return URL.createObjectURL(await response.blob());
}
