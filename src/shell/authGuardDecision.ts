/** The token for which the last series of silent restores ended, which may be none. */
export interface RestoreAttempt {
  readonly token: string | null;
}

/** "tahan": hold, show nothing of the application yet. */
export type GuardDecision = 'render' | 'tahan' | 'login';

export function authGuardDecision(
  token: string | null,
  attempt: RestoreAttempt | null,
  isExpired: (token: string | null) => boolean,
): GuardDecision {
  if (token && !isExpired(token)) return 'render';
  return attempt && attempt.token === token ? 'login' : 'tahan';
}
