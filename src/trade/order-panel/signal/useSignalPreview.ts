import { signalPreviewQuery } from '#core/data/signals';
import { areDifferent } from '#core/query/areDifferent';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { SignalPreview, SignalPreviewRequest } from '#records/signals';

const SETTLED_MS = 700;

/**
 * The service's preview of a signal, requested when the user has stopped typing. Undefined until it has answered for the
 * current signal. Only what follows from the signal itself is shown: size, risk and price go on changing.
 */
export function useSignalPreview(question: SignalPreviewRequest | null): SignalPreview | undefined {
  const settled = useDebouncedValue(question, SETTLED_MS);
  const { data } = useServiceQuery(signalPreviewQuery(question && settled));
  return areDifferent(settled, question) ? undefined : data;
}
