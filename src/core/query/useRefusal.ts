import { useLayoutEffect, useState } from 'react';
import type { ApiError } from '#core/http/apiError';

/** What open dialogs are about, and how each hears why it was refused. */
const dialogs = new Map<unknown, (refusal: ApiError | null) => void>();

/** Leaves a refusal to the open dialog about the same thing; false when there is none. Null takes the last one back. */
export function tellDialog(subject: unknown, refusal: ApiError | null): boolean {
  const tell = dialogs.get(subject);
  tell?.(refusal);
  return tell !== undefined;
}

/**
 * For a dialog that says itself why something was refused: as long as it is open no toast does. What it is about is
 * what its mutations name as `oneAtATime`.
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
