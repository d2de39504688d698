/*
 * Turns a bot's settings into the label and text pairs of its configuration list. `gridConfigRows`
 * and `dcaConfigRows` build the rows for their kind in display order and leave out settings that
 * don't apply; both end with `brakesRow`, which sums up the circuit breakers. The texts are
 * translated when the functions are called, so the rows have to be built again after a change of
 * language.
 */
import { advancedText } from '#bots/grid-builder/advancedRows';
import { buyAmount } from '#core/data/bots/buyAmount';
import { forDirection } from '#core/data/bots/forDirection';
import { botPrice } from '#core/format/botPrice';
import { formatDecimals } from '#core/format/decimals';
import { formatUsdInFull } from '#core/format/usd';
import type { Bot } from '#engines/bots/Bot';
import { brakeOffFlags } from '#engines/bots/brakeOffFlags';
import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaScheduleLabel, isPeriod } from '#engines/bots/dcaScheduleLabel';
import { dealCapitalLimit } from '#engines/bots/dealCapitalLimit';
import type { GridBot } from '#engines/bots/GridBot';
import { editedGrid } from '#engines/bots/gridChoices';
import { translate as t } from '#i18n/catalogue';
import { shortDuration } from '#i18n/shortDuration';

export interface ConfigRow {
  /** Last part of the label's text key. */
  readonly id: string;
  /**
   * Finished text, already formatted and translated, unlike `id`, which is still part of a key.
   */
  readonly text: string;
  readonly tone?: 'up' | 'dn' | 'wn' | 'mu';
}

const whole = (amount: number) => formatDecimals(amount, 0);

/** "Daily $40", "Daily 2.0% of capital" */
export const dailyLimitText = ({ dailyLossMode, dailyLossPct, dailyLossLimit }: Bot): string =>
  dailyLossMode === 'pct' && dailyLossPct
    ? t('botDetail.config.grid.dailyPct', { pct: formatDecimals(dailyLossPct, 1) })
    : `Daily ${formatUsdInFull(dailyLossLimit)}`;

/** Without a capital lock, the margin of a bot has no limit. */
const lockText = (lock: number) => (lock > 0 ? formatUsdInFull(lock) : t('botDetail.config.dca.noCap'));

/**
 * Words for what a grid does at its drawdown limit. An action that isn't listed is shown by its
 * raw name.
 */
const ACTIONS: ReadonlyMap<string, string> = new Map([
  ['cancel', 'stop'],
  ['close', 'close'],
  ['pause', 'pause'],
]);

/**
 * The capital lock part is there even without a lock, so the text is never empty. The row turns
 * muted only if both the drawdown and the daily limit are off.
 */
function brakesRow(bot: Bot): ConfigRow {
  const { ddOff, dailyOff } = brakeOffFlags(bot);
  const drawdown = `MaxDD ${formatDecimals(bot.maxDdPct, 1)}%`;
  // Named for grids only: with `cancel`, the drawdown part ends in ": stop".
  const action = bot.kind === 'grid' ? `: ${ACTIONS.get(bot.maxDdAction) ?? bot.maxDdAction}` : '';
  const parts = [!ddOff && drawdown + action, !dailyOff && dailyLimitText(bot), `CapLock ${lockText(bot.capitalLock)}`];
  return { id: 'circuitBreaker', text: parts.filter(Boolean).join(' · '), tone: ddOff && dailyOff ? 'mu' : 'up' };
}

export function gridConfigRows(bot: GridBot): readonly ConfigRow[] {
  const { preset, gridCount, lowRange, highRange, capital, entryTriggerPrice, entryArmed } = bot;
  const leverage = bot.leverage ?? 1;
  // The entry price has a row of its own.
  const advanced = advancedText({ ...editedGrid(bot).settings, entryPrice: null });
  // Optional rows are spread from arrays of one or no entry, which keeps the order fixed. The
  // spacing is the range divided by the number of grids, so 100 to 200 with 20 grids gives 5;
  // `slice(1)` cuts the first character off the formatted price.
  return [
    { id: 'strategy', text: t('botDetail.config.grid.strategyValue', { preset, count: gridCount }) },
    { id: 'range', text: `${botPrice(lowRange)} - ${botPrice(highRange)}` },
    {
      id: 'spacing',
      text: t('botDetail.config.grid.spacingValue', {
        amount: botPrice((highRange - lowRange) / gridCount).slice(1),
      }),
    },
    { id: 'capital', text: formatUsdInFull(capital) },
    ...(entryTriggerPrice
      ? [
          {
            id: 'entryTrigger',
            text: botPrice(entryTriggerPrice) + (entryArmed ? ` · ${t('botDetail.config.grid.entryArmed')}` : ''),
            ...(entryArmed && { tone: 'wn' as const }),
          },
        ]
      : []),
    ...(leverage > 1
      ? [
          {
            id: 'leverage',
            text: t('botDetail.config.grid.leverageValue', {
              lev: leverage,
              notional: whole(capital * leverage),
              margin: whole(capital),
            }),
            tone: 'wn' as const,
          },
        ]
      : []),
    ...(advanced ? [{ id: 'advanced', text: advanced }] : []),
    { id: 'exchange', text: `${bot.exchange} · Perp` },
    brakesRow(bot),
  ];
}

/**
 * Null and 0 differ: null stands for the default timeout, 0 or less for none. Hours are passed on
 * as minutes, so 1.5 becomes 90.
 */
function cycleText(hours: number | null): string {
  if (hours === null) return t('botDetail.config.dca.cycleTimeoutDefault');
  return hours > 0 ? shortDuration(60 * hours) : t('botDetail.config.dca.noCap');
}

/** Notional and margin of each buy, and the notional of a whole deal if it has a limit. */
function leverageText(bot: DcaBot, leverage: number): string {
  // With `||`, a lock of 0 counts as unset and the limit of a single deal takes its place. If that
  // is null too, the text without a cap is used.
  const [margin, most] = [bot.amountPerBuy, bot.capitalLock || dealCapitalLimit(bot)];
  // Amounts of the bot are margin, and the notional is margin times leverage. A buy of 20 at 3×
  // has a notional of 60, and a limit of 200 one of 600.
  const buy = { lev: leverage, notionalBuy: whole(margin * leverage), marginBuy: whole(margin) };
  return most === null
    ? t(forDirection('botDetail.config.dca.leverageUncapped', bot), buy)
    : t(forDirection('botDetail.config.dca.leverageValue', bot), { ...buy, notionalCap: whole(most * leverage) });
}

/**
 * Rows for cycle timeout, leverage and safety orders depend on the settings being in use: leverage
 * must exceed 1, and safety orders must be both enabled and more than zero.
 */
export function dcaConfigRows(bot: DcaBot): readonly ConfigRow[] {
  const { capitalLock, soCount, signalFilters } = bot;
  const leverage = bot.leverage ?? 1;
  // A plain period is worked into a sentence with the amount. Any other schedule label is set
  // beside the amount as it is.
  const [schedule, amount] = [dcaScheduleLabel(bot), buyAmount(bot)];
  // Fills in the neutral value for a missing setting: no deviation, or a scale of 1 that leaves
  // step and volume unchanged. A stored 0 is kept, since `??` replaces only null and undefined.
  const one = (value: number | null, usual: number) => formatDecimals(value ?? usual, 1);
  return [
    { id: 'strategy', text: bot.preset },
    ...(bot.direction === 'short'
      ? [{ id: 'direction', text: t('botDetail.config.dca.directionShort'), tone: 'dn' as const }]
      : []),
    {
      id: 'schedule',
      text: isPeriod(schedule)
        ? t('botDetail.config.dca.scheduleValue', { interval: schedule, amount })
        : `${schedule} · ${amount}`,
    },
    ...(bot.cycleMode ? [{ id: 'cycleTimeout', text: cycleText(bot.maxDealHours) }] : []),
    ...(leverage > 1
      ? [
          {
            id: 'leverage',
            text: leverageText(bot, leverage),
            tone: 'wn' as const,
          },
        ]
      : []),
    ...(bot.soEnabled && soCount
      ? [
          {
            id: 'safetyOrder',
            text: t('botDetail.config.dca.safetyOrderValue', {
              count: soCount,
              dev: one(bot.priceDeviationPct, 0),
              step: one(bot.stepScale, 1),
              vol: one(bot.volumeScale, 1),
            }),
          },
        ]
      : []),
    signalFilters.length > 0
      ? { id: 'entryFilter', text: t('botDetail.config.dca.entryFilterOn', { n: signalFilters.length }), tone: 'up' }
      : { id: 'entryFilter', text: t('botDetail.config.dca.entryFilterNone'), tone: 'mu' },
    { id: 'capitalLock', text: lockText(capitalLock) },
    { id: 'exchange', text: `${bot.exchange} · Perp` },
    brakesRow(bot),
  ];
}
