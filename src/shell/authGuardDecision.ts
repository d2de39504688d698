/** Last series of silent restores that has ended, by the token that it began with. Null for visitors without one. */
export interface RestoreAttempt {
  readonly token: string | null;
}

/** `tahan` means to hold: nothing of the application is shown yet. */
export type GuardDecision = 'render' | 'tahan' | 'login';

/**
 * An open application stays open until its session has proven invalid, and an expired token is renewed in the
 * background. Otherwise the first click after a sleep would end the session, and a slow answer would cost unsaved
 * input.
 */
export function authGuardDecision(
  token: string | null,
  attempt: RestoreAttempt | null,
  isIn: boolean,
  isExpired: (token: string | null) => boolean,
): GuardDecision {
  if (token && (isIn || !isExpired(token))) return 'render';
  return attempt && attempt.token === token ? 'login' : 'tahan';
}
