import { useEffect, useRef } from 'react';
import { isRecent } from '#base/isRecent';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

interface Outcome {
  readonly isError: boolean;
  readonly isSuccess: boolean;
  readonly isPlaceholderData: boolean;
}

const SILENT_MS = 60_000;

/** Says that something of a pair could not be loaded: once, and again after a minute or when it had worked meanwhile. */
export function useFailureToast(
  { isError, isSuccess, isPlaceholderData }: Outcome,
  key: string,
  sym: string,
  tf?: string,
): void {
  const toldAt = useRef(Number.NEGATIVE_INFINITY);
  const works = isSuccess && !isPlaceholderData;
  useEffect(() => {
    if (works) toldAt.current = Number.NEGATIVE_INFINITY;
    if (!isError || isRecent(toldAt.current, SILENT_MS)) return;
    toldAt.current = Date.now();
    toast.error(translate(key, { sym, tf }));
  }, [works, isError, key, sym, tf]);
}
