import { zonesQuery } from '#core/data/zones';
import { formatPrice } from '#core/format/prices';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { toDirection } from '#records/units';
import { Note } from '#ui/Note';

/** Names the signal that waits for a pair already. The service keeps only the last one. */
export function ReplacedSignal({ pair }: { readonly pair: string }) {
  const t = useTranslate();
  const signals = useServiceQuery(zonesQuery({ kind: 'signal' })).data?.items ?? [];
  // One that is split over a range waits twice.
  const waiting = signals.filter(({ symbol }) => symbol === pair);
  const [first] = waiting;
  if (!first) return null;
  const dir = toDirection(first.direction) === 'long' ? 'Long' : 'Short';
  const price = waiting.map(({ entry }) => formatPrice(entry)).join(' / ');
  return <Note tone="warn">{t('orderPanel.signalReplaces', { dir, pair, price })}</Note>;
}
