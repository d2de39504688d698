import { useState } from 'react';
import { saveCredentialMutation } from '#core/data/exchangeKeys';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { CredentialVerdict, NewCredential } from '#records/exchangeKeys';
import type { KeyMode } from '#records/units';

export interface KeyOutcome {
  /** The mode that the key was tried in. The form may have gone on to another. */
  readonly mode: KeyMode;
  /** What the exchange says of it; without one the request has failed. */
  readonly verdict?: CredentialVerdict;
  readonly error?: unknown;
}

/** Sends a typed key and keeps what came of it, for the mutation itself forgets whatever had to do with a secret. */
export function useSaveKey() {
  const { run, pending } = useServiceMutation(saveCredentialMutation);
  const [outcome, setOutcome] = useState<KeyOutcome | null>(null);

  function save(key: NewCredential, onStored?: () => void): void {
    const { mode } = key;
    run(key, {
      onStart: () => setOutcome(null),
      onSuccess(verdict) {
        setOutcome({ mode, verdict });
        if (verdict.verdict === 'ok') onStored?.();
      },
      onError: (error) => setOutcome({ mode, error }),
    });
  }
  return { save, pending, outcome };
}
