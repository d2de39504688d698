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

/** The toast of the last part that could not reach the service. */
let unreached: number | null = null;

/** What cannot be reached fails for all parts of a chart at once. While one of them says so, the others need not. */
function tell(error: unknown, message: string): void {
  const isUnreached = isUnanswered(error);
  if (isUnreached && toastStore.getState().toasts.some(({ id }) => id === unreached)) return;
  const id = toast.error(message);
  if (isUnreached) unreached = id;
}

/** Says that something of a pair could not be loaded: once, and again after a minute or when it had worked meanwhile. */
export function useFailureToast(
  { error, isError, isSuccess, isPlaceholderData }: Outcome,
  key: string,
  sym: string,
  tf?: string,
): void {
  const toldAt = useRef(Number.NEGATIVE_INFINITY);
  const works = isSuccess && !isPlaceholderData;
  const tellWhy = useEffectEvent((message: string) => tell(error, message));
  useEffect(() => {
    if (works) toldAt.current = Number.NEGATIVE_INFINITY;
    if (!isError || isRecent(toldAt.current, SILENT_MS)) return;
    toldAt.current = Date.now();
    tellWhy(translate(key, { sym, tf }));
  }, [works, isError, key, sym, tf]);
}
