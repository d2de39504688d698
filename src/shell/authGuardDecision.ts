/** The token for which the last series of silent restores ended, which may be none. */
export interface RestoreAttempt {
  readonly token: string | null;
}

/** "tahan": hold, show nothing of the application yet. */
export type GuardDecision = 'render' | 'tahan' | 'login';

/**
 * Whoever is in stays in until their session is found dead: a token that has ended meanwhile is renewed behind what
 * they see, or the first click after a sleep would cost them their session, and a slow answer what they had typed.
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
