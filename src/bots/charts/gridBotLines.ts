/*
 * Collects the lines, legend entries and warnings of a grid bot in three lists, which the helpers
 * `name` and `level` and the steps of `gridBotLines` fill in turn. Resting orders, stop loss,
 * floor and liquidation appear only while the bot is running or paused; average entries and the
 * split of a neutral bot do not depend on that. Legend entries follow the order of the steps.
 */
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { ExtraPriceLine } from '#chart/ChartCardProps';
import type { GridBot } from '#engines/bots/GridBot';
import { gridLiquidation } from '#engines/bots/gridLiquidation';
import type { translate } from '#i18n/catalogue';
import type { Fraction } from '#records/units';
import type { LegendItem } from './BotChartProps';

/**
 * Colours need the six-digit form, because order lines append two digits for opacity.
 */
const LEVEL = '#8b7cf6';
const LONG = '#22c55e';
const SHORT = '#ef4444';
const EXIT = '#22d3ee';
const LIQUIDATION = '#f5a623';
const SPLIT = '#94a3b8';

interface GridBotLines {
  readonly lines: readonly ExtraPriceLine[];
  readonly legend: readonly LegendItem[];
  readonly warns: readonly string[];
}

/**
 * Lines of a grid bot's chart besides its levels (orders, average entries, exits, liquidation), their legend, and
 * warnings.
 */
export function gridBotLines(
  bot: GridBot,
  levels: readonly number[],
  t: typeof translate,
  mmr: Fraction | undefined,
): GridBotLines {
  // A paused bot counts as live, so its orders and stop stay on the chart.
  const isLive = bot.status === 'running' || bot.status === 'paused';
  const isNeutral = bot.direction === 'neutral';
  const isShort = bot.direction === 'short';
  const lines: ExtraPriceLine[] = [];
  const legend: LegendItem[] = [];
  const warns: string[] = [];
  const name = (key: string, color: string, dashed = true) =>
    legend.push({ label: t(`botDetail.chart.grid.${key}`), color, dashed });
  // Skips a missing or non-positive price, so callers can pass optional fields unchecked.
  const level = (price: number | null | undefined, title: string, look: Omit<ExtraPriceLine, 'price' | 'title'>) => {
    if (isPositive(price)) lines.push({ price, title, axisLabel: true, ...look });
  };

  name('legendLevels', LEVEL);
  // A bot that waits for its activation has no orders yet either, but it has not stopped and gets
  // no warning.
  if (!isLive && bot.status !== 'pending_activation') warns.push(t('botDetail.chart.grid.stoppedNoOrders'));

  if (isLive) {
    // Gathers the kinds of order really drawn, so that the legend names each once and none that is
    // absent.
    const seen = new Set<string>();
    for (const order of bot.restingOrders ?? []) {
      const price = numberOrNull(order.price);
      if (!isPositive(price)) continue;
      // An order without a leg takes the bot's direction; in a neutral bot it counts as long.
      const leg = order.leg ?? (isShort ? 'short' : 'long');
      // True for a buy on the long leg and a sell on the short leg. The opposite pairs close a
      // position.
      const isEntry = (leg === 'long') === (order.side === 'BUY');
      // The suffix is the alpha channel: 99 is 60% opaque, cc is 80%.
      const color = isEntry ? `${leg === 'long' ? LONG : SHORT}99` : `${EXIT}cc`;
      // Bypasses `level`, so that the many orders get no title or axis label.
      lines.push({ price, color, width: 1, dashed: true });
      seen.add(isEntry ? leg : 'exit');
    }
    if (seen.has('long')) name(isNeutral ? 'legendEntryLong' : 'legendEntry', LONG);
    if (seen.has('short')) name(isNeutral ? 'legendEntryShort' : 'legendEntry', SHORT);
    if (seen.has('exit')) name('legendExit', EXIT);
  }

  const averages = [
    { price: bot.avgEntryUsd, color: isShort ? SHORT : LONG, title: isNeutral ? 'AVG L' : 'AVG' },
    ...(isNeutral ? [{ price: bot.avgEntryShortUsd, color: SHORT, title: 'AVG S' }] : []),
  ].filter(({ price }) => isPositive(price));
  for (const { price, color, title } of averages) level(price, title, { color, width: 2, dashed: false });
  // One entry stands for both averages, in the colour of the first that has a price.
  if (averages[0]) name('legendAvg', averages[0].color, false);

  const stop = bot.stopLossPct;
  if (isLive && isPositive(stop)) {
    const look = { color: SHORT, width: 2, dashed: true } as const;
    // The stop is a fraction: 0.1 with a low of 100 gives 90. Above a high of 200 it gives 220.
    const below = bot.lowRange * (1 - stop);
    // A following stop has one line, at its current price if known, else at the fixed distance
    // below the range. Otherwise a neutral bot gets two, one on each side.
    if (bot.trailingDownSlMode === 'follow' && isPositive(bot.trailingDownLevels)) {
      const follows = numberOrNull(bot.slFollowCurrent);
      level(isPositive(follows) ? follows : below, 'SL', look);
    } else {
      if (!isShort) level(below, isNeutral ? 'SL L' : 'SL', look);
      if (isShort || isNeutral) level(bot.highRange * (1 + stop), isNeutral ? 'SL S' : 'SL', look);
    }
    name('legendSl', SHORT);
  } else if (isLive) warns.push(t('botDetail.chart.grid.noSl'));

  if (isLive && isPositive(bot.trailingDownLevels))
    level(bot.trailingDownFloorPrice, 'FLOOR', { color: SHORT, width: 2, dashed: false });

  // Compared with null because index 0 is valid. An index beyond the levels gives undefined and
  // draws nothing.
  const split = isNeutral && bot.neutralSplitIdx !== null ? levels[bot.neutralSplitIdx] : undefined;
  if (isPositive(split)) {
    level(split, 'SPLIT', { color: SPLIT, width: 1, dashed: true });
    name('legendSplit', SPLIT);
  }

  const liquidation = isLive ? gridLiquidation(bot, mmr)?.liqPrice : undefined;
  if (isPositive(liquidation)) {
    level(liquidation, 'LIQ≈', { color: LIQUIDATION, width: 1, dashed: true });
    name('legendLiq', LIQUIDATION);
  }
  return { lines, legend, warns };
}
