import { useLayoutEffect } from 'react';
import { goTo, usePlace } from '#base/address';
import { createStore } from '#base/createStore';

/** Result of a visit to Telegram: a token for the user's account there, a finished link, or an error. */
export interface TelegramReturn {
  readonly linkToken: string | null;
  /** Error code; null after a success. */
  readonly error: string | null;
}

export const telegramReturnStore = createStore<{ readonly brought: TelegramReturn | null }>(
  { name: 'telegramReturn', perUser: true },
  () => ({ brought: null }),
);

function readReturn(query: URLSearchParams): TelegramReturn | null {
  const linkToken = query.get('tg');
  const error = query.get('link_error');
  return linkToken || error || query.has('link_ok') ? { linkToken, error } : null;
}

/**
 * Whether the address carries the result of a visit to Telegram. The result is moved from the address to the store at
 * once, by replacing the history entry, so that neither Back nor a reload repeats it.
 */
export function useTelegramReturn(): boolean {
  const { query } = usePlace();
  const brought = readReturn(query);
  useLayoutEffect(() => {
    const found = readReturn(query);
    if (!found) return;
    telegramReturnStore.setState({ brought: found });
    goTo({ change: { tg: null, link_ok: null, link_error: null, panel: 'account' } }, 'replace');
  }, [query]);
  return brought !== null;
}
