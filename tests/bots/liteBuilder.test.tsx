/*
 * Takes the lite builder through creating a bot and then editing it, and after each step reads the
 * bot from the service instead of trusting the screen. Both halves depend on one pair that no
 * other bot uses, which is how `madeBot` finds the result.
 */
import { expect, test, vi } from 'vitest';
import DcaLiteBuilder from '#bots/dca-builder/DcaLiteBuilder';
import { toDcaBot } from '#engines/bots/DcaBot';
import type { WireDcaBot } from '#records/dcaBots';
import { screenTest } from '#tests/screenTest';

const { call, press, see, show, text, type } = screenTest();

/** A pair on which nothing else trades. */
const pair = 'DOTUSDT';

async function madeBot(): Promise<WireDcaBot> {
  const { items }: { readonly items: readonly WireDcaBot[] } = await call('GET /dca');
  const bot = items.find((item) => item.pair === pair);
  if (!bot) throw new Error(`There is no bot on ${pair}`);
  return bot;
}

test('the lite builder creates a bot that uses its whole capital, and edits it without a question', async () => {
  // With an emptied watchlist, the pair added next is the only one that the form can take from it.
  for (const { symbol, exchange } of (await call('GET /watchlist')).items) {
    await call(`DELETE /watchlist/${symbol}?exchange=${exchange}`);
  }
  await call('POST /watchlist', { exchange: 'bybit', symbol: pair });
  const onClose = vi.fn();
  await show(<DcaLiteBuilder onClose={onClose} />);
  await see(() => expect(text()).toContain(`${pair} · Long · $100 · One deal · bybit`));
  await type('Take profit', '4');
  // A watchlist changed elsewhere must not switch the form to another coin.
  await call(`DELETE /watchlist/${pair}?exchange=bybit`);
  await press('Deploy DCA bot');
  await press('Yes, without a brake');
  await see(() => expect(onClose).toHaveBeenCalled());
  const made = await madeBot();
  expect(made).toMatchObject({ builder_kind: 'lite', so_count: 5, schedule_mode: 'manual', leverage: null });
  // `Number` makes the comparison independent of how the service writes its amounts, such as 100
  // or 100.00.
  expect([made.capital_lock, made.take_profit_pct].map(Number)).toEqual([100, 4]);

  await show(<DcaLiteBuilder initialBot={toDcaBot(made, Date.now())} onClose={onClose} />);
  await type('Capital', '200');
  await press('Save changes');
  // The mock still counts the call from creating the bot, so saving makes it two.
  await see(() => expect(onClose).toHaveBeenCalledTimes(2));
  expect(Number((await madeBot()).capital_lock)).toBe(200);
});
