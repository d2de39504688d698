/*
 * Joins a feed, which holds the candles of one market, to a live source on the chart, which shows
 * them. Answers and older pages go into the feed first and are then shown as a whole list, while
 * live bars and polled prices put a single bar. Moves of the view drive the pager, which asks for
 * the page before the feed's first candle.
 */
import { CANDLE_LIMIT } from '#base/settings';
import type { ChartHost } from '#charting/ChartHost';
import { getCandles } from '#core/api/market';
import { abortableRead } from '#core/http/abortableRead';
import { serviceNow } from '#core/http/serviceClock';
import { CandleFeed } from '#engines/candles/CandleFeed';
import { readCandles } from '#engines/candles/readCandles';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { createPager } from './createPager';

export interface Market {
  readonly sym: string;
  readonly code: TimeframeCode;
  readonly exchange: string;
}

/** Shows the candles of one market on a chart until `close`. */
export function openCandles(host: ChartHost, { sym, code, exchange }: Market) {
  const feed = new CandleFeed(timeframeSeconds(code));
  const source = host.bars.open('live', timeframeSeconds(code));
  const pager = createPager({
    // Read anew for each page, so the next request ends where the last page began. Null keeps the
    // pager idle until there are candles.
    oldest: () => feed.candles[0]?.time ?? null,
    async load(until, signal) {
      const page = await abortableRead(signal, () => getCandles(sym, code, CANDLE_LIMIT, exchange, until));
      const count = feed.addOlder(readCandles(page));
      if (count > 0) source.show(feed.candles);
      // A count of 0 tells the pager that nothing older exists.
      return count;
    },
  });
  // Other origins, such as a replay, have their own bars, whose range says nothing about this
  // feed.
  const stopPaging = host.view.onMove((range) => host.bars.origin === 'live' && pager.see(range));
  return {
    feed,
    answer(candles: readonly Candle[]): void {
      feed.answer(readCandles(candles));
      source.show(feed.candles);
    },
    hear(bar: Candle): void {
      if (feed.hear(bar)) source.put(bar);
    },
    /** Shows a polled price. Returns false if the last candle has ended, so that the next one has to be requested. */
    moveTo(price: number): boolean {
      const bar = feed.moveTo(price, serviceNow() / 1000);
      if (bar) source.put(bar);
      return bar !== null;
    },
    close(): void {
      // Comes first, because a move after the pager has closed would start its timer again.
      stopPaging();
      pager.close();
      source.close();
    },
  };
}
