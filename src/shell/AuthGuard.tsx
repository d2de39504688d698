import { type ReactNode, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { usePlace } from '#base/address';
import { pause } from '#base/pause';
import { authStore } from '#core/session/authStore';
import { looksExpired } from '#core/session/looksExpired';
import { restoreSession } from '#core/session/restoreSession';
import { authGuardDecision, type RestoreAttempt } from './authGuardDecision';
import { Opening } from './Opening';
import { Redirect } from './Redirect';

const PAUSES_MS = [1200, 2500];

/** Retries a failed restore after pauses. Ends when there is a clear outcome, or when the series is aborted. */
async function tryToRestore(signal: AbortSignal): Promise<void> {
  for (const ms of PAUSES_MS) {
    if ((await restoreSession()) !== 'gagal' || signal.aborted) return;
    await pause(ms);
    if (signal.aborted) return;
  }
  await restoreSession();
}

/** Shows its children only to visitors with a valid session. */
export function AuthGuard({ children }: { readonly children: ReactNode }) {
  const token = useStore(authStore, ({ accessToken }) => accessToken);
  const [attempt, setAttempt] = useState<RestoreAttempt | null>(null);
  const [isIn, setIsIn] = useState(false);
  const { path, query } = usePlace();

  const decision = authGuardDecision(token, attempt, isIn, looksExpired);
  if (isIn !== (decision === 'render')) setIsIn(decision === 'render');

  useEffect(() => {
    if (isIn) return;
    const series = new AbortController();
    tryToRestore(series.signal).then(() => !series.signal.aborted && setAttempt({ token }));
    return () => series.abort();
  }, [token, isIn]);

  switch (decision) {
    case 'render':
      return children;
    case 'tahan':
      return <Opening />;
    case 'login': {
      // `tg` belongs to somebody who wants to link a Telegram account here. On the sign-in page it would register a new
      // user.
      const { tg: _, ...kept } = Object.fromEntries(query);
      // Without `next`, the sign-in page leads back to "/" with the same query.
      return (
        <Redirect to={{ path: '/login', query: { ...kept, ...(path !== '/' && { next: `${path}?${query}` }) } }} />
      );
    }
  }
}
