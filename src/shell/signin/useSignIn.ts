import { useRef, useState } from 'react';
import type { PasswordCredentials } from '#records/auth';
import { signInWithPassword } from './signInWithPassword';

/** One sign-in at a time. When it succeeds, the page is left; when not, `onFailure` hears why. */
export function useSignIn(onFailure: (error: unknown, credentials: PasswordCredentials) => void | Promise<void>) {
  const running = useRef(false);
  const [busy, setBusy] = useState(false);

  const signIn = async (credentials: PasswordCredentials) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      await signInWithPassword(credentials);
    } catch (error) {
      await onFailure(error, credentials);
    }
    running.current = false;
    setBusy(false);
  };
  return { busy, signIn };
}
