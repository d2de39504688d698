// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { draw } from '#base/draw';
import { signInAs } from '#core/session/fakeSession';
import { toDcaBot } from '#engines/bots/DcaBot';
import { wireDca } from '#engines/bots/sampleBots';
import type { BotEvent } from '#records/bots';
import type { BotChartProps } from './BotChartProps';
import { DcaPopupChart } from './DcaPopupChart';
import { onePerBar } from './onePerBar';

const charts: BotChartProps[] = [];
// Vitest hoists this call above the imports, so the factory may touch `charts` only inside the
// component, which runs once the array exists.
vi.mock('./BotChart', () => ({
  BotChart(props: BotChartProps) {
    charts.push(props);
    return null;
  },
}));

/**
 * A multiple of 900 seconds, so a 15-minute bar starts here and the fills at minutes 7, 9 and 12
 * fall into it.
 */
const TEN = 1_767_261_600;
const MINUTE = 60;
const buy = (minutes: number, price: unknown = '100'): BotEvent => ({
  event_type: 'dca_buy_fill',
  ts: TEN + minutes * MINUTE,
  detail: { price },
});
/**
 * Out of time order, with a buy that has no price and an event that is no fill. Three of the five
 * should become marks.
 */
const events = [
  buy(9),
  buy(7),
  buy(8, null),
  { event_type: 'dca_exit_fill', ts: TEN + 12 * MINUTE, detail: { exit_price: 98 } },
  { event_type: 'dca_started', ts: TEN, detail: null },
];
vi.mock('#core/api/dcaBots', () => ({ listDcaBotEvents: async () => ({ items: events }) }));

/**
 * For a short, profit lies below the entry: 100 less 2% gives 98, and the stop at 100 plus 5%
 * gives 105.
 */
const short = { ...wireDca, direction: 'short', avg_entry_usd: 100, take_profit_pct: 2, stop_loss_pct: 5 };

test.each([
  ['tp_target', [100, 98, 105]],
  ['hold', [100, 105]],
])('the chart of a short bot with the exit "%s" has the right lines and arrows', async (exit_mode, prices) => {
  signInAs('ana');
  const bot = toDcaBot({ ...short, exit_mode, signal_filter_tf: '15' }, 0);
  await draw(<DcaPopupChart bot={bot} />);
  expect(charts.at(-1)?.lines.map(({ price }) => price)).toEqual(prices);
  await act(() => vi.waitFor(() => expect(charts.at(-1)?.marks).toHaveLength(3)));
  // The two sells within one bar share an arrow. The buy that closes the deal has its own.
  const shown = onePerBar(charts.at(-1)?.marks ?? [], 15 * MINUTE);
  expect(shown.map(({ isAbove, time }) => [isAbove, time])).toEqual([
    [true, TEN + 7 * MINUTE],
    [false, TEN + 12 * MINUTE],
  ]);
});
