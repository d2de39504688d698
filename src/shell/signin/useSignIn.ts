import { useRef, useState } from 'react';
import { goTo } from '#base/address';
import { beginSession } from '#core/session/beginSession';
import { PATIENCE_MS } from '#core/session/logIn';
import { rememberUser } from '#core/session/rememberUser';
import type { AccessToken } from '#records/auth';
import { useIsOnScreen } from '#ui/useIsOnScreen';
import { wantedPlace } from './wantedPlace';

/** A request that proves to the service who the user is. */
export type Proof = () => Promise<AccessToken>;

/**
 * Runs one sign-in at a time, and then leads to the place that the user wanted. Closing the component that has started
 * it, such as the dialog for the code, cancels the sign-in.
 */
export function useSignIn() {
  const running = useRef(false);
  const isOpen = useIsOnScreen();
  const [busy, setBusy] = useState(false);

  const signIn = async (prove: Proof, onFailure: (error: unknown) => void | Promise<void>) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    const isSameUser = rememberUser();
    try {
      const { access_token: token } = await prove();
      // The application's code loads while the service identifies the user. If it doesn't load, the application itself
      // says so.
      import('#shell/AppShell').catch(() => {});
      await beginSession(token, { patienceMs: PATIENCE_MS, isStillWanted: () => isOpen.current && isSameUser() });
      goTo(wantedPlace(), 'replace');
    } catch (error) {
      if (isOpen.current) await onFailure(error);
    }
    running.current = false;
    setBusy(false);
  };
  return { busy, signIn };
}
