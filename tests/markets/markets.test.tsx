/*
 * Renders the Markets page and checks the order of its rows, its warning about old prices, and
 * what its stars and rows do when pressed. The first two tests prepare the service's answers
 * before rendering, because the page asks for pairs and tickers as it appears. Later prices arrive
 * only when a new answer is prepared and `refetch` is called on the shared query client. The last
 * test follows a press through to the watchlist and the store that the chart reads.
 */
import { expect, test, vi } from 'vitest';
import { queryClient } from '#core/query/queryClient';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import MarketsPage from '#markets/MarketsPage';
import type { MarketPair } from '#records/market';
import { screenTest } from '#tests/screenTest';

const { control, call, show, press, see, text, told } = screenTest();

/**
 * One number sets both price and change: `ticker(5, 90)` costs 105 and is up 5 percent, so the
 * text `105.00` reveals which answer is on screen.
 */
const ticker = (change: number, turnover: number) => ({
  last_price: 100 + change,
  price_24h_pct: change,
  turnover_24h: turnover,
});

const answer = (path: string, body: unknown, times = 1) =>
  control({ do: 'answer', method: 'GET', path, status: 200, body, times });

const answerPairs = () =>
  answer(
    '/markets/pairs*',
    ['AAA', 'BBB', 'CCC'].map((base) => ({ symbol: `${base}USDT`, base })),
    9,
  );
const answerTickers = (AAAUSDT: object, BBBUSDT: object, CCCUSDT: object) =>
  answer('/markets/all-tickers*', { tickers: { AAAUSDT, BBBUSDT, CCCUSDT }, at: Math.floor(Date.now() / 1000) });

/**
 * The key matches by its beginning, so this also reaches ticker queries whose keys have further
 * parts, such as an exchange.
 */
const refetch = () => queryClient.refetchQueries({ queryKey: ['markets', 'all-tickers'] });

const listed = () =>
  [...document.querySelectorAll('.market-pairs tbody tr th b')].map((name) => name.textContent).join(' ');

test('rows keep their order while prices change, until another view is opened', async () => {
  await answerPairs();
  await answerTickers(ticker(1, 10), ticker(2, 30), ticker(3, 20));
  await show(<MarketsPage onNav={vi.fn()} />);
  // Sorted by turnover: 30, 20, 10.
  await see(() => expect(listed()).toBe('BBB CCC AAA'));
  await answerTickers(ticker(5, 90), ticker(2, 30), ticker(-3, 20));
  await refetch();
  // The new price has to be on screen first. Before that, an unchanged order would prove nothing.
  await see(() => expect(text()).toContain('105.00'));
  expect(listed()).toBe('BBB CCC AAA');
  await press('Gainers');
  // CCC has fallen by 3 percent and drops out, while AAA with 5 comes before BBB with 2.
  await see(() => expect(listed()).toBe('AAA BBB'));
  await press('Popular');
  // Opening the view again sorts by the latest turnovers of 90, 30 and 20.
  await see(() => expect(listed()).toBe('AAA BBB CCC'));
});

test('old prices are marked as old when no new ones arrive', async () => {
  await answerPairs();
  await answerTickers(ticker(1, 10), ticker(2, 30), ticker(3, 20));
  await show(<MarketsPage onNav={vi.fn()} />);
  await see(() => expect(text()).toContain('101.00'));
  expect(text()).not.toContain('No new prices are coming in');
  await control({ do: 'answer', method: 'GET', path: '/markets/all-tickers*', status: 503, times: 9 });
  await refetch();
  await see(() => expect(text()).toContain('No new prices are coming in'));
  // The failed request must leave the earlier rows in place beside the warning.
  expect(listed()).toBe('BBB CCC AAA');
});

test('a press on the star adds a pair to the watchlist, and one on the row opens its chart', async () => {
  const onNav = vi.fn();
  await show(<MarketsPage onNav={onNav} />);
  const watched = async () => (await call('GET /watchlist')).items.map(({ symbol }: MarketPair) => symbol);
  expect(await watched()).not.toContain('BNBUSDT');
  await press('Add to the watchlist: BNBUSDT');
  await see(async () => expect(await watched()).toContain('BNBUSDT'));
  await see(() => expect(told()).toHaveLength(1));
  // The star lies within the row, so pressing it must not open the chart as well.
  expect(onNav).not.toHaveBeenCalled();
  await press('BNB');
  expect(onNav).toHaveBeenCalledWith('Trade', 'chart');
  expect(zoneAutoDetectStore.getState()).toMatchObject({
    enabled: true,
    pair: { symbol: 'BNBUSDT', exchange: 'bybit' },
  });
});
