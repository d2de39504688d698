import { withTimeLimit } from '#base/withTimeLimit';
import { getPicture } from '#core/http/getPicture';
import { callService, type Token } from './callService';
import { servicePath } from './servicePath';

const PATIENCE_MS = 30_000;

export const getChannelFeed = (token: Token, limit = 100) =>
  callService('GET /channel/feed', { token, query: { limit } });

/** Answers with an object URL of the picture. The caller releases it with `URL.revokeObjectURL`. */
export async function fetchChannelFeedImage(token: Token, id: string): Promise<string> {
  const path = servicePath('GET /channel/feed/{id}/image', { id });
  return URL.createObjectURL(await withTimeLimit(PATIENCE_MS, (signal) => getPicture(path, token, signal)));
}
