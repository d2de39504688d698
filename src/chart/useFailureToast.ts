import { useEffect, useEffectEvent, useRef } from 'react';
import { isRecent } from '#base/isRecent';
import { isUnanswered } from '#core/http/readApiError';
import { toast, toastStore } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

interface Outcome {
  readonly error: unknown;
  readonly isError: boolean;
  readonly isSuccess: boolean;
  readonly isPlaceholderData: boolean;
}

const SILENT_MS = 60_000;

/** Id of the last toast about a lost connection. */
let unreached: number | null = null;

/** Without a connection all parts of a chart fail at once, and one toast is enough. */
function showToast(error: unknown, message: string): void {
  const isUnreached = isUnanswered(error);
  if (isUnreached && toastStore.getState().toasts.some(({ id }) => id === unreached)) return;
  const id = toast.error(message);
  if (isUnreached) unreached = id;
}

/** Says that something of a pair could not be loaded: once, and again after a minute or if it had worked meanwhile. */
export function useFailureToast(
  { error, isError, isSuccess, isPlaceholderData }: Outcome,
  key: string,
  sym: string,
  tf?: string,
): void {
  const shownAt = useRef(Number.NEGATIVE_INFINITY);
  const works = isSuccess && !isPlaceholderData;
  const showReason = useEffectEvent((message: string) => showToast(error, message));
  useEffect(() => {
    if (works) shownAt.current = Number.NEGATIVE_INFINITY;
    if (!isError || isRecent(shownAt.current, SILENT_MS)) return;
    shownAt.current = Date.now();
    showReason(translate(key, { sym, tf }));
  }, [works, isError, key, sym, tf]);
}
