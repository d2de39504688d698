import { expect, test } from 'vitest';
import { dcaCommittedCapital, gridCommittedCapital } from '#engines/bots/committedCapital';
import { toDcaBot } from '#engines/bots/DcaBot';
import { dcaCapitalInUse } from '#engines/bots/dcaCapitalInUse';
import { dcaLiquidation } from '#engines/bots/dcaLiquidation';
import { dcaDeployRequest } from '#engines/bots/dcaRequests';
import { toGridBot } from '#engines/bots/GridBot';
import { gridLiquidation } from '#engines/bots/gridLiquidation';
import { liveBotPnl } from '#engines/bots/liveBotPnl';
import { dcaForm } from '#engines/bots/sampleDcaForm';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import { toDecimalText } from '#records/units';
import { USUAL_DCA, USUAL_GRID } from '#records/usualBots';
import { PAIRS, type Pair } from '#service/prices/pairs';
import { type Random, randomFrom } from '#service/prices/random';
import { DAY } from '#service/prices/timeframes';
import { attempt } from '#service/world/attempt';
import type { Bot } from '#service/world/bots/Bot';
import type { BotDesk } from '#service/world/bots/BotDesk';
import { createBotBuilder } from '#service/world/bots/createBotBuilder';
import { createBotCare } from '#service/world/bots/createBotCare';
import { dcaRecord } from '#service/world/bots/dcaRecord';
import { gridRecord } from '#service/world/bots/gridRecord';
import { nextReached } from '#service/world/bots/nextReached';
import { sumOf } from '#service/world/exchange/ClosedTrade';
import { marginOf } from '#service/world/exchange/OpenPosition';
import { testAccount } from '#service/world/exchange/testAccount';

const pick = <Choice>(random: Random, ...choices: readonly [Choice, ...Choice[]]): Choice =>
  choices[Math.floor(random() * choices.length)] ?? choices[0];

/** Pairs with fine quantity steps relative to their value, so that rounding matters little. */
const CHEAP_PAIRS = PAIRS.filter(({ usualPrice }) => usualPrice < 10).slice(0, 20);

const breaker = { ...USUAL_GRID.breaker, max_dd_action: 'off', capital_lock: '0' } as const;

const someGrid = (random: Random, { symbol }: Pair, price: number): GridDeployRequest => ({
  ...USUAL_GRID,
  breaker,
  pair: symbol,
  range_low: toDecimalText(price * (0.97 - 0.25 * random())),
  range_high: toDecimalText(price * (1.03 + 0.25 * random())),
  grid_count: 3 + Math.floor(15 * random()),
  direction: pick(random, 'long', 'long', 'short', 'neutral'),
  allocation_mode: pick(random, 'equal', 'martingale_1.5'),
  grid_spacing_mode: pick(random, 'geometric', 'arithmetic'),
  leverage: pick(random, null, 3, 10, 20),
});

const someDca = (random: Random, { symbol }: Pair): DcaDeployRequest => ({
  ...USUAL_DCA,
  breaker,
  pair: symbol,
  direction: pick(random, 'long', 'short'),
  schedule_mode: pick(random, 'continuous', 'interval', 'manual'),
  interval_hours: 24,
  first_buy_mode: 'instant',
  cycle_mode: random() < 0.5,
  amount_per_buy: '200',
  so_size_usd: '200',
  so_count: 1 + Math.floor(5 * random()),
  price_deviation_pct: toDecimalText(1 + 4 * random(), 1),
  leverage: pick(random, null, 3, 10),
});

/**
 * Price at which the exchange liquidates a bot or its stop closes it, if the price only runs against it and fills
 * orders on the way.
 */
function endOf(bot: Bot, desk: BotDesk, price: number): number | null {
  const way = bot.plan.direction === 'short' ? 'rise' : 'fall';
  const against = desk.orders(bot).filter((order) => order.act === 'open' || order.act === 'stop');
  const ahead = way === 'fall' ? { low: 0, high: price } : { low: price, high: Number.POSITIVE_INFINITY };
  const next = nextReached(against, way, ahead);
  if (next?.act !== 'open') return next?.price ?? null;
  return endOf({ ...bot, lots: [...bot.lots, { ...next, at: 0 }] }, desk, price);
}

test.each([1, 2, 3, 4, 5, 6])(
  'after any sequence of actions the client calculates the same bot figures as the exchange (seed %i)',
  (seed) => {
    const random = randomFrom(seed);
    const { account, prices, leap, wait } = testAccount();
    const { bots, book } = account;
    const builder = createBotBuilder({ account, ownLeverage: () => null });
    const care = createBotCare(bots);

    function checkFigures(bot: Bot): void {
      const price = prices.priceOf(bot.pair);
      const own =
        bot.kind === 'grid' ? toGridBot(gridRecord(bot, bots, price), 0) : toDcaBot(dcaRecord(bot, bots, price), 0);
      const held = book.positions().filter((position) => position.bot === bot.id);
      const funding = sumOf(held.map((position) => position.funding)).toNumber();
      const margin = sumOf(held.map(marginOf)).toNumber();

      // Funding is only estimated, so it is left out.
      const { unrealized } = liveBotPnl(own, price, 0);
      expect(Math.abs((unrealized ?? 0) - bots.openResult(bot) + funding)).toBeLessThan(0.011);
      if (own.kind === 'dca') expect(dcaCapitalInUse(own)).toBeCloseTo(margin, 6);
      expect(own.kind === 'grid' ? gridCommittedCapital(own) : dcaCommittedCapital(own)).toBeGreaterThan(margin - 0.01);

      const end = held.length > 0 ? endOf(bot, bots, price) : null;
      if (end === null || (own.kind === 'grid' && own.direction !== 'long')) return;
      // An order right at the liquidation price may or may not fill, depending on one step of its quantity.
      const ends = [-0.002, 0.002].map((more) => {
        const rate = bot.pair.maintenanceRate + more;
        return Number(own.kind === 'grid' ? gridLiquidation(own, rate)?.liqPrice : dcaLiquidation(own, rate)?.liq);
      });
      expect(end).toBeGreaterThan(Math.min(...ends) * 0.998);
      expect(end).toBeLessThan(Math.max(...ends) * 1.002);
    }

    for (const pair of CHEAP_PAIRS) {
      const price = prices.priceOf(pair);
      attempt(() => {
        const isGrid = random() < 0.5;
        care.activate(
          isGrid ? builder.deployGrid(someGrid(random, pair, price)) : builder.deployDca(someDca(random, pair)),
        );
      });
      for (let i = 0; i < 6; i++) {
        const bot = bots.all()[Math.floor(random() * bots.all().length)];
        if (!bot) continue;
        const change = { ...someDca(random, bot.pair), clear_stop_loss: true, buy_time_utc: '' };
        const act = pick<() => unknown>(
          random,
          () => bots.buyNow(bot.id),
          () => care.rest(bot, 'paused'),
          () => care.resume(bot),
          () => care.activate(bot),
          () => bot.kind === 'dca' && builder.editDca(bot, change),
          () => care.reset(bot),
        );
        attempt(act);
        leap(bot.pair, prices.priceOf(bot.pair) * (0.9 + 0.2 * random()));
        wait(Math.ceil(DAY * random() ** 3));
        bots.all().forEach(checkFigures);
      }
    }
  },
);

test.each([
  ['long', null, 'close', 'rcb_max_dd'],
  ['long', 3, 'off', 'liquidation'],
  ['long', 10, 'close', 'rcb_max_dd'],
  ['short', null, 'off', 'liquidation'],
  ['short', 3, 'close', 'rcb_max_dd'],
] as const)(
  'a %s DCA bot with leverage %s and drawdown action "%s" loses as much as its builder predicted',
  (...given) => {
    const [direction, leverage, maxDDAction, reason] = given;
    const { account, prices, leap, wait } = testAccount();
    const { bots } = account;
    const [pair] = CHEAP_PAIRS;
    if (!pair) throw new Error('No pair');
    let price = prices.priceOf(pair);
    const plan = dcaForm(
      {
        ...{ pair: pair.symbol, direction, leverage, amount: 100, firstBuyMode: 'instant' },
        own: { interval: 'daily', scheduleMode: 'manual' },
        brakes: { maxDDAction, dailyLoss: 0 },
      },
      { price, mmr: pair.maintenanceRate },
    ).plan();

    const made = createBotBuilder({ account, ownLeverage: () => null }).deployDca(dcaDeployRequest(plan));
    createBotCare(bots).activate(made);
    const bot = () => bots.all().find(({ id }) => id === made.id);
    wait(1);
    while (bot()?.status === 'running') {
      price *= direction === 'long' ? 0.999 : 1.001;
      leap(pair, price);
    }
    expect(bot()?.haltedBy?.reason).toBe(reason);
    // Market orders close at a slightly worse price than planned.
    expect(-(bot()?.earned ?? 0) / Number(plan.risk.worstLossUsd)).toBeCloseTo(1, 1);
  },
);
