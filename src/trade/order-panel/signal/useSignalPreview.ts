import { signalPreviewQuery } from '#core/data/signals';
import { areDifferent } from '#core/query/areDifferent';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { SignalPreview, SignalPreviewRequest } from '#records/signals';

const SETTLED_MS = 700;

interface AskedPreview {
  /** Undefined until the service has answered for the signal as it is now. */
  readonly answer: SignalPreview | undefined;
  readonly hasFailed: boolean;
}

/** What the service makes of a signal, asked for once nobody has typed for a moment. */
export function useSignalPreview(question: SignalPreviewRequest | null): AskedPreview {
  const asked = useDebouncedValue(question, SETTLED_MS);
  const { data, isError } = useServiceQuery(signalPreviewQuery(question && asked));
  const isOlder = areDifferent(asked, question);
  return { answer: isOlder ? undefined : data, hasFailed: !isOlder && isError };
}
