import { textOf } from '#base/jsonText';
import type { InboxItem } from '#records/notifications';

/** The details of a notification may contain anything, so only texts are used. */
export const metaText = ({ meta }: Pick<InboxItem, 'meta'>, field: 'url' | 'symbol' | 'exchange' | 'detail'): string =>
  textOf(meta?.[field]);

export function inboxDetail(item: Pick<InboxItem, 'meta'>): string | null {
  const detail = metaText(item, 'detail');
  return detail.trim() ? detail : null;
}

/** Part of a title before its colon: "TP hit" of "TP hit: BTCUSDT". */
export function titleHead(title: string | null | undefined): string {
  const [head = ''] = (title ?? '').split(':');
  return head.trim();
}

/** The pair of a notification, to tell it from others of its kind. */
export function inboxGroupSymbol(item: Pick<InboxItem, 'meta' | 'title'>): string | null {
  const [, ...afterHead] = (item.title ?? '').split(':');
  return metaText(item, 'symbol').trim() || afterHead.join(':').trim() || null;
}

/** The title without the pair at its end, which is shown beside it. */
export function stripSymbolSuffix(title: string | null | undefined, symbol: string | null): string {
  if (!title || !symbol) return title ?? '';
  const whole = title.trim();
  const suffix = `: ${symbol}`;
  const rest = whole.toUpperCase().endsWith(suffix) ? whole.slice(0, -suffix.length).trim() : whole;
  return rest || whole;
}
