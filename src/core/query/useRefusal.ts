import { useLayoutEffect, useState } from 'react';
import type { ApiError } from '#core/http/apiError';

/** Open dialogs by subject, each with the function that shows a refusal in it. */
const dialogs = new Map<unknown, (refusal: ApiError | null) => void>();

/** Shows a refusal in the open dialog about `subject`; false if there is none. Null clears the last refusal. */
export function tellDialog(subject: unknown, refusal: ApiError | null): boolean {
  const tell = dialogs.get(subject);
  tell?.(refusal);
  return tell !== undefined;
}

/**
 * The refusal to show in a dialog; while it is open, no toast reports it. `subject` is what the dialog's mutations name
 * as `oneAtATime`.
 */
export function useRefusal(subject: string, open: boolean) {
  const [refusal, setRefusal] = useState<ApiError | null>(null);
  useLayoutEffect(() => {
    if (!open) return;
    dialogs.set(subject, setRefusal);
    return () => {
      dialogs.delete(subject);
    };
  }, [subject, open]);
  return [refusal, setRefusal] as const;
}
