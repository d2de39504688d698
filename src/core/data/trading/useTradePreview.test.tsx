// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { signInAs } from '#core/session/fakeSession';
import type { OrderDraft } from '#records/trading';
import type { DecimalText } from '#records/units';
import { computeSlQuery } from './orders';
import { useTradePreview } from './useTradePreview';

/**
 * Drafts of one pair differ only in `qty`, which the stubbed preview echoes.
 */
const draftOf = (pair: string, qty: DecimalText = '1'): OrderDraft => ({
  pair,
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  type: 'market',
  qty,
  price: null,
  leverage: 5,
  sl_price: '1',
  tp_price: null,
});

interface Props {
  readonly pair: string;
  readonly draft: OrderDraft | null;
}

/** The preview and the automatic stop loss, each as the order that it was computed for. */
let seen: readonly unknown[];

function Panel({ pair, draft }: Props) {
  const market = { pair, exchange: 'bybit' };
  const preview = useTradePreview(market, draft)?.answer;
  // Uses the quantity as entry price, so that one new draft changes both requests. The '0' is
  // never sent, because a null draft makes the query null.
  const stop = { ...market, direction: 'long', entry_price: draft?.qty ?? '0', atr_multiplier: '1' } as const;
  const { data } = useServiceQuery(computeSlQuery(draft && stop));
  seen = [preview?.qty_rounded, data?.atr];
  return null;
}

/** Advances in small steps, since a component starts its next timer only after it has rendered. */
async function pass(ms: number): Promise<void> {
  // Rounds up to whole steps of 50 ms: `pass(150)` takes three.
  for (let passed = 0; passed < ms; passed += 50) await act(() => vi.advanceTimersByTimeAsync(50));
}

beforeEach(() => {
  vi.useFakeTimers();
  signInAs('ana');
  // Answers after `ms` with the pair and one field of the request, such as 'BTCUSDT 2', so an
  // assertion can tell which order a figure belongs to.
  const answerIn = (ms: number, name: string, entry: string) => async (request: RequestInit) => {
    const body = JSON.parse(String(request.body));
    await new Promise((done) => setTimeout(done, ms));
    return { [name]: `${body.pair} ${body[entry]}` };
  };
  stubService({
    'POST /trade/preview': answerIn(100, 'qty_rounded', 'qty'),
    'POST /trade/compute-sl': answerIn(100, 'atr', 'entry_price'),
  });
});

afterEach(async () => {
  // Real timers return last, after the page and its queries are gone.
  await clearPage();
  queryClient.clear();
  vi.useRealTimers();
});

test('figures for a pair stay while its order changes, and never show for another pair', async () => {
  const panel = await draw(<Panel pair="BTCUSDT" draft={draftOf('BTCUSDT')} />);
  const show = (pair: string, draft: OrderDraft | null) => panel.show(<Panel pair={pair} draft={draft} />);
  await pass(150);
  expect(seen).toEqual(['BTCUSDT 1', 'BTCUSDT 1']);
  await show('BTCUSDT', draftOf('BTCUSDT', '2'));
  // Nothing has been answered for quantity 2 yet, so both figures of the earlier draft must still
  // stand.
  expect(seen).toEqual(['BTCUSDT 1', 'BTCUSDT 1']);
  await pass(450);
  expect(seen).toEqual(['BTCUSDT 2', 'BTCUSDT 2']);
  await show('BTCUSDT', null);
  await pass(450);
  // Without a draft the preview keeps its last answer, while the stop loss has no request left to
  // show.
  expect(seen).toEqual(['BTCUSDT 2', undefined]);

  await show('BTCUSDT', draftOf('BTCUSDT', '3'));
  // The last request for this pair has no answer yet.
  await pass(350);
  // Switches pairs while quantity 3 is still unanswered, so neither its late answer nor the kept
  // 'BTCUSDT 2' may appear under ETHUSDT.
  await show('ETHUSDT', draftOf('ETHUSDT'));
  expect(seen).toEqual([undefined, undefined]);
  await pass(200);
  // The stop loss of the new pair arrives first; its preview needs more than these 200 ms.
  expect(seen).toEqual([undefined, 'ETHUSDT 1']);
  await pass(300);
  expect(seen).toEqual(['ETHUSDT 1', 'ETHUSDT 1']);
  await show('SOLUSDT', null);
  await pass(450);
  expect(seen).toEqual([undefined, undefined]);
});

test('previews for each price of a day do not fill the memory, and the last one stays', async () => {
  const panel = await draw(<Panel pair="BTCUSDT" draft={null} />);
  // 450 ms is enough for each quantity to be requested and answered before the next replaces it,
  // so five previews pass through the cache.
  for (const qty of ['1', '2', '3', '4', '5'] as const) {
    await panel.show(<Panel pair="BTCUSDT" draft={draftOf('BTCUSDT', qty)} />);
    await pass(450);
  }
  await panel.show(<Panel pair="BTCUSDT" draft={null} />);
  await pass(450);
  await act(() => vi.advanceTimersByTimeAsync(120_000));
  // The key matches by prefix, so this counts previews of every draft. After two idle minutes only
  // one is left, and the panel still shows quantity 5.
  expect(queryClient.getQueryCache().findAll({ queryKey: ['trade', 'preview'] })).toHaveLength(1);
  expect(seen[0]).toBe('BTCUSDT 5');
});
