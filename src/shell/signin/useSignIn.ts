import { useRef, useState } from 'react';
import { goTo } from '#base/address';
import { beginSession } from '#core/session/beginSession';
import { PATIENCE_MS } from '#core/session/logIn';
import { rememberUser } from '#core/session/rememberUser';
import type { AccessToken } from '#records/auth';
import { useIsOnScreen } from '#ui/useIsOnScreen';
import { wantedPlace } from './wantedPlace';

/** Whatever proves to the service who somebody is. */
export type Proof = () => Promise<AccessToken>;

/**
 * One sign-in at a time. When it succeeds, the visitor goes on to where they wanted to be. Whoever closes what they
 * signed in with, like the dialog for the code, has called it off.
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
      // Its code comes while the service tells who it is. When it does not come, the application says so itself.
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
