import { signalPreviewQuery } from '#core/data/signals';
import { areDifferent } from '#core/query/areDifferent';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { SignalPreview, SignalPreviewRequest } from '#records/signals';

const SETTLED_MS = 700;

interface AskedPreview {
  /** Undefined until the service has answered for the current signal. */
  readonly answer: SignalPreview | undefined;
  readonly hasFailed: boolean;
}

/** The service's preview of a signal, requested when the user has stopped typing. */
export function useSignalPreview(question: SignalPreviewRequest | null): AskedPreview {
  const settled = useDebouncedValue(question, SETTLED_MS);
  const { data, isError } = useServiceQuery(signalPreviewQuery(question && settled));
  const isOlder = areDifferent(settled, question);
  return { answer: isOlder ? undefined : data, hasFailed: !isOlder && isError };
}
