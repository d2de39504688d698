import { useLayoutEffect } from 'react';
import { goTo, usePlace } from '#base/address';
import { createStore } from '#base/createStore';

/** How somebody comes back from Telegram: with a token that stands for their account there, or linked, or not. */
export interface TelegramReturn {
  readonly linkToken: string | null;
  /** Why it failed, as a code; null when it worked. */
  readonly error: string | null;
}

interface ReturnState {
  readonly brought: TelegramReturn | null;
  /** Whoever takes it has it alone. */
  take(): void;
}

export const telegramReturnStore = createStore<ReturnState>({ name: 'telegramReturn', perUser: true }, (set) => ({
  brought: null,
  take: () => set({ brought: null }),
}));

function readReturn(query: URLSearchParams): TelegramReturn | null {
  const linkToken = query.get('tg');
  const error = query.get('link_error');
  return linkToken || error || query.has('link_ok') ? { linkToken, error } : null;
}

/**
 * Whether the address tells of a way back from Telegram. That is taken out of it at once, in its own entry, so that
 * neither Back nor a reload brings it again.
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
