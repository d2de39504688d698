/*
 * Recognises a 403 with the code `REAUTH_REQUIRED` and reads its figures; any other error gives
 * null.
 */
import { refusalDetails } from './refusalDetails';

/** The service wants a fresh sign-in before it does this. */
export interface ReauthRequirement {
  readonly authAgeSec: number | null;
  readonly reauthWindowSec: number;
  readonly amrRequired: readonly unknown[];
}

export function parseReauthRequired(error: unknown): ReauthRequirement | null {
  const details = refusalDetails(error, 403, 'REAUTH_REQUIRED');
  if (!details) return null;
  const { auth_age_sec: age, reauth_window_sec: window, amr_required: methods } = details;
  // Each figure is checked by itself, so a refusal without details still yields a requirement: age
  // null, a window of 300 and both default methods.
  return {
    authAgeSec: typeof age === 'number' ? age : null,
    reauthWindowSec: typeof window === 'number' ? window : 300,
    amrRequired: Array.isArray(methods) ? methods : ['pwd', 'google'],
  };
}
