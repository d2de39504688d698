import { useState } from 'react';
import { refusalText } from '#core/format/refusalText';
import { hasOwnDialog, isUnanswered } from '#core/http/readApiError';
import type { ServiceMutation } from '#core/query/defineMutation';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translate } from '#i18n/catalogue';

/**
 * Sends a password, code or key. Of an error, only the text is kept for the form, because the rest may repeat the
 * secret.
 */
export function useSecretMutation<Args, Answer>(mutation: ServiceMutation<Args, Answer>, fallback: string) {
  const { run, pending } = useServiceMutation(mutation);
  const [fault, setFault] = useState<string | null>(null);
  return {
    pending,
    fault,
    setFault,
    send(args: Args, onSuccess: (answer: Answer) => void = () => {}): void {
      run(args, {
        onStart: () => setFault(null),
        onSuccess,
        onError(error) {
          if (isUnanswered(error)) setFault(refusalText(error));
          else if (!hasOwnDialog(error)) setFault(refusalText(error, { fallback: translate(fallback) }));
        },
      });
    },
  };
}
