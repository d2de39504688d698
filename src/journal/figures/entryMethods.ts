import { MISSING } from '#core/format/writeNumber';

const AUTOMATIC = new Set(['auto_scanner', 'auto_pending', 'grid', 'dca', 'legacy_auto']);

/** Whether a trade was opened automatically or by hand; null when unknown. */
export function entryMethodKind(method: string | null | undefined): 'auto' | 'manual' | null {
  if (!method) return null;
  return AUTOMATIC.has(method) ? 'auto' : 'manual';
}

const LABELS: ReadonlyMap<string, string> = new Map([
  ['telegram_trade', 'tg/trade'],
  ['telegram_signal', 'tg/signal'],
  ['auto_scanner', 'scanner'],
  ['auto_pending', 'pending'],
  ['grid', 'Grid bot'],
  ['dca', 'DCA bot'],
  ['legacy_manual', 'manual'],
  ['legacy_auto', 'auto'],
]);

/** Short label for an entry method. Commands of the chat bot, such as "/trade", are shown as they are. */
export const entryMethodLabel = (method: string | null | undefined): string =>
  method ? (LABELS.get(method) ?? method) : MISSING;
