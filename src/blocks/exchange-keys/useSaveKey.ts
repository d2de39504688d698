import { useState } from 'react';
import { saveCredentialMutation } from '#core/data/exchangeKeys';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { CredentialVerdict, NewCredential } from '#records/exchangeKeys';
import type { KeyMode } from '#records/units';

export interface KeyOutcome {
  /** Mode in which the key was tested. The form may show another one by now. */
  readonly mode: KeyMode;
  /** The exchange's verdict. Without one, the request has failed. */
  readonly verdict?: CredentialVerdict;
  readonly error?: unknown;
}

/** Sends a typed key and keeps the outcome here, because the mutation forgets everything that concerns a secret. */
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
