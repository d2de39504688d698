/*
 * Turns a DCA bot's log into buy and sell markers, giving one marker or none for each event and
 * sorting them by time at the end.
 */
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { FillMarker } from '#chart/ChartCardProps';
import type { BotEvent } from '#records/bots';

const EXITS = new Set(['dca_exit_fill', 'dca_exit_partial', 'position_closed']);

/** Fills of a DCA bot from its log, oldest first. A short bot opens with sells. */
export function dcaFills(events: readonly BotEvent[], direction: string): readonly FillMarker[] {
  const [entry, exit] = direction === 'short' ? (['SELL', 'BUY'] as const) : (['BUY', 'SELL'] as const);
  return events
    .flatMap(({ event_type, ts, detail }): readonly FillMarker[] => {
      const isBuy = event_type === 'dca_buy_fill';
      // The price only decides whether there is a marker, and is not part of it. Events that are
      // neither entries nor exits pass `false` here.
      const price = numberOrNull(isBuy ? detail?.price : EXITS.has(event_type) && detail?.exit_price);
      return ts && isPositive(price) ? [{ time: ts, side: isBuy ? entry : exit }] : [];
    })
    .sort((one, other) => one.time - other.time);
}
