/*
 * Builds the set of choices that the DCA builder works on, blank for a new or paper bot and filled
 * in from an existing bot for a clone or an edit. The filled set is laid over the blank one, so
 * what it leaves out, such as `firstBuyMode` and `paperEquity`, keeps the value of a new bot. The
 * bot's settings become the figures of a card without an id, while `own` stays empty for later
 * changes.
 */
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { DcaBot } from './DcaBot';
import type { DcaChoices, DcaFigures, SpacingMode } from './DcaChoices';
import { PLAIN_DCA } from './dcaCards';
import { FILTER_TIMEFRAMES } from './dcaFilters';
import { intervalOf } from './dcaSchedule';
import { filterChoice, SIGNAL_FILTER_CHOICES } from './signalFilterChoices';

const PAPER_EQUITY = 10_000;

/**
 * One filter is ticked although filters are off, so `chosenFilters` returns none until they are
 * turned on and then starts with `ma_position`.
 */
export const newDca = (use: 'new' | 'paper'): DcaChoices => ({
  use,
  edited: undefined,
  exchange: undefined,
  pair: 'BTCUSDT',
  direction: 'long',
  card: undefined,
  own: {},
  amount: undefined,
  leverage: null,
  buyTime: '',
  firstBuyMode: 'scheduled',
  reentryMinutes: 60,
  cycles: false,
  maxDealHours: null,
  buySizeMode: 'fixed_usd',
  dynamicMultiplier: null,
  brakes: {},
  filtersOn: false,
  filters: ['ma_position'],
  filterTf: '60',
  combineLogic: 'AND',
  sides: {},
  paperEquity: PAPER_EQUITY,
});

/**
 * Any mode other than 'atr' counts as a percentage.
 */
const spacing = (mode: string): SpacingMode => (mode === 'atr' ? 'atr' : 'pct');

function figuresOf(bot: DcaBot): DcaFigures {
  // The size of averaging orders is kept together with the buy that it belongs to: 30 USD on buys
  // of 20 is a ratio of 1.5. Without a positive buy there is no ratio, so `soSize` is null.
  const perBuy = numberOrNull(bot.amountPerBuy);
  return {
    ...PLAIN_DCA,
    interval: intervalOf(bot),
    intervalHours: bot.intervalHours,
    scheduleMode: bot.scheduleMode,
    reenters: (bot.intervalMinutes ?? 0) > 0,
    exitMode: bot.exitMode,
    exitValue: bot.exitValue,
    soEnabled: bot.soEnabled,
    soCount: bot.soCount,
    soSize: bot.soSizeUsd !== null && isPositive(perBuy) ? { usd: bot.soSizeUsd, perBuy } : null,
    priceDeviationPct: bot.priceDeviationPct,
    stepScale: bot.stepScale,
    volumeScale: bot.volumeScale,
    takeProfitPct: bot.takeProfitPct,
    stopLossPct: bot.stopLossPct,
    soDevInitialMode: spacing(bot.soDevInitialMode),
    soDevStepMode: spacing(bot.soDevStepMode),
    soAtrInitialMult: bot.soAtrInitialMult,
    soAtrStepMult: bot.soAtrStepMult,
    signalFilterParams: bot.signalFilterParams,
  };
}

/** Choices to edit or clone a bot. An edited bot keeps its brakes; a clone gets those of a new bot. */
export function dcaChoicesOf(bot: DcaBot, use: 'clone' | 'edit'): DcaChoices {
  const known = (value: number) => numberOrNull(value) ?? 0;
  // A missing limit counts as 0. If the action is 'off' too, the key must be absent and not
  // undefined, because `dcaBrakes` spreads these values over its defaults and undefined would
  // replace the default.
  const maxDD = known(Number(bot.maxDdPct));
  // Leverage of 1 or less becomes null, and a re-entry wait of 0 becomes 60 minutes.
  return {
    ...newDca('new'),
    use,
    edited: use === 'edit' ? bot : undefined,
    exchange: bot.exchange || MAIN_EXCHANGE,
    pair: bot.pair,
    direction: bot.direction === 'short' ? 'short' : 'long',
    card: { id: null, presetKey: bot.preset ?? 'custom', figures: figuresOf(bot) },
    amount: numberOrNull(bot.amountPerBuy),
    leverage: (bot.leverage ?? 0) > 1 ? bot.leverage : null,
    buyTime: bot.buyTimeUtc ?? '',
    reentryMinutes: bot.intervalMinutes || 60,
    cycles: bot.cycleMode,
    maxDealHours: bot.maxDealHours || null,
    buySizeMode: bot.buySizeMode,
    dynamicMultiplier: bot.dynamicMultiplier,
    brakes:
      use === 'clone'
        ? {}
        : {
            // A drawdown brake that was off at 0 % gets the default limit when the user turns it on.
            ...((maxDD > 0 || bot.maxDdAction !== 'off') && { maxDD }),
            maxDDAction: bot.maxDdAction,
            dailyLossMode: bot.dailyLossMode === 'pct' ? 'pct' : 'usd',
            dailyLoss: known(bot.dailyLossLimit),
            dailyLossPct: bot.dailyLossPct ?? 5,
            capLock: known(bot.capitalLock),
          },
    filtersOn: bot.trendFilterEnabled || bot.signalFilters.length > 0,
    filters: bot.signalFilters,
    filterTf: FILTER_TIMEFRAMES.find((tf) => tf === bot.signalFilterTf) ?? '240',
    combineLogic: bot.combineLogic,
    sides: Object.fromEntries(
      [...SIGNAL_FILTER_CHOICES.keys()].map((filter) => [
        filter,
        filterChoice(bot.signalFilterParams, filter) ?? undefined,
      ]),
    ),
  };
}
