/*
 * Turns closed trades into CSV text, one row per trade, from cached figures plus the playbook and
 * tags that `labelsOf` gives at the time of the call.
 */
import { csvCell } from '#base/csvCell';
import type { UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { ClosedTrade } from '#service/world/exchange/ClosedTrade';
import type { LabelsOf } from '#service/world/journal/createTradeReviews';
import { tradeRecord } from './journalTrade';

/**
 * These names serve as header cells and as keys of the record, so one list keeps columns and
 * values in step.
 */
const FIGURES = [
  'pair',
  'side',
  'exchange',
  'source',
  'setup',
  'tf',
  'qty',
  'entry',
  'exit',
  'pnl',
  'pnl_pct',
  'pnl_fee',
  'pnl_funding',
  'r_multiple',
  'close_reason',
  'duration_min',
] as const;

/** Trades as CSV, one per row, with times in a time zone `offset` seconds ahead of UTC. */
export function journalCsv(trades: readonly ClosedTrade[], offset: UnixSeconds, labelsOf: LabelsOf): string {
  const rows = trades.map((trade) => {
    const record = tradeRecord(trade);
    const { playbook, tags } = labelsOf(trade);
    const closed = isoTime(trade.closedAt + offset)
      .slice(0, 16)
      .replace('T', ' ');
    // Must keep the order of the header below: time, figures, playbook, tags. Without a playbook
    // its cell is undefined, but still holds its column.
    return [closed, ...FIGURES.map((name) => record[name]), playbook?.name, tags.join(', ')];
  });
  return [['closed', ...FIGURES, 'playbook', 'tags'], ...rows]
    .map((row) => `${row.map(csvCell).join(',')}\r\n`)
    .join('');
}
