import { HOUR_MS } from '#base/durations';
import { isPositive } from '#base/isPositive';
import { keyMode } from '#core/data/keyMode';
import { serviceNow } from '#core/http/serviceClock';
import type { Question } from '#core/stores/questionStore';
import type { Bot } from '#engines/bots/Bot';
import type { BotCommon } from '#engines/bots/BotCommon';
import { dealLeverage } from '#engines/bots/dealLeverage';
import { translate } from '#i18n/catalogue';
import type { DcaUpdateRequest } from '#records/dcaBots';
import type { GridUpdateRequest } from '#records/gridBots';

type Change = DcaUpdateRequest | GridUpdateRequest;

interface Changed {
  readonly field: string;
  readonly from: string;
  readonly to: string;
  readonly consequence: string;
}

const textOf = (key: string, values = {}) => translate(`dcaBuilder.${key}`, values);

/**
 * Each way in which a change would protect the bot less than it is protected now, and a take profit that its form adds.
 */
function loosened(bot: BotCommon, change: Change): readonly Changed[] {
  const oldStop = Number(bot.stopLossPct ?? 0);
  const newStop = 'stop_loss_pct' in change ? Number(change.stop_loss_pct ?? 0) : oldStop;
  const oldLeverage = bot.leverage || 1;
  const newLeverage = 'leverage' in change ? (change.leverage ?? 1) : oldLeverage;
  const [oldDrawdown, newDrawdown] = [Number(bot.maxDdPct), Number(change.breaker.max_dd_pct)];
  const [wasOff, isOff] = [bot.maxDdAction === 'off', change.breaker.max_dd_action === 'off'];
  const inWords = (key: string, values = {}) => textOf(`confirmEdit.consequence.${key}`, values);

  const found: (Changed | false)[] = [
    oldStop > 0 &&
      !(newStop > 0 && newStop <= oldStop) && {
        field: 'fieldStopLoss',
        from: `${oldStop}%`,
        to: newStop > 0 ? `${newStop}%` : textOf('confirmEdit.slRemovedVal'),
        consequence: inWords(newStop > 0 ? 'slLoosened' : 'slRemoved'),
      },
    newLeverage > oldLeverage && {
      field: 'fieldLeverage',
      from: `${oldLeverage}×`,
      to: `${newLeverage}×`,
      consequence: inWords('levUp', { lev: newLeverage }),
    },
    !wasOff &&
      (isOff || newDrawdown > oldDrawdown) && {
        field: 'fieldMaxDd',
        from: `${oldDrawdown}%`,
        to: isOff ? textOf('confirmEdit.breakerOffVal') : `${newDrawdown}%`,
        consequence: inWords(isOff ? 'ddDisabled' : 'ddLoosened'),
      },
    // With averaging orders the form always has one, even if nobody has typed it.
    'so_enabled' in change &&
      change.so_enabled &&
      change.take_profit_pct !== null &&
      bot.takeProfitPct === null && {
        field: 'fieldTakeProfit',
        from: textOf('confirmEdit.slRemovedVal'),
        to: `${Number(change.take_profit_pct)}%`,
        consequence: inWords('tpAdded'),
      },
  ];
  return found.filter((one) => one !== false);
}

/** How far the open position has come towards each limit that closes it. */
function progressOf(bot: Bot) {
  if (bot.kind === 'grid') return { loss: 0, drawdown: bot.openLots?.length === 0 ? 0 : bot.ddPct, hours: 0 };
  const loss = isPositive(bot.investedUsd) ? (-bot.pnlUnreal / bot.investedUsd) * 100 : 0;
  const hours = bot.dealStartAt ? (serviceNow() - Date.parse(bot.dealStartAt)) / HOUR_MS : 0;
  return { loss, drawdown: loss * dealLeverage(bot), hours };
}

/** Each changed limit that is reached already, so that saving it closes the position. */
function reached(bot: Bot, change: Change): readonly Changed[] {
  const { loss, drawdown, hours } = progressOf(bot);
  const { max_dd_pct, max_dd_action } = change.breaker;
  const percent = (limit: number) => `${limit}%`;
  const limits = [
    {
      field: 'fieldStopLoss',
      was: bot.stopLossPct,
      is: 'stop_loss_pct' in change && change.stop_loss_pct,
      used: loss,
      write: percent,
    },
    {
      field: 'fieldMaxDd',
      was: bot.maxDdAction === 'close' && bot.maxDdPct,
      is: max_dd_action === 'close' && max_dd_pct,
      used: drawdown,
      write: percent,
    },
    {
      field: 'fieldDealHours',
      was: bot.kind === 'dca' && bot.maxDealHours,
      is: 'max_deal_hours' in change && change.max_deal_hours,
      used: hours,
      write: (limit: number) => translate('common.hours', { n: limit }),
    },
  ];
  return limits
    .map((limit) => ({ ...limit, was: Number(limit.was), is: Number(limit.is) }))
    .filter(({ was, is, used }) => is > 0 && is !== was && Number(used) >= is)
    .map(({ field, was, is, write }) => ({
      field,
      from: was > 0 ? write(was) : textOf('confirmEdit.slRemovedVal'),
      to: write(is),
      consequence: textOf('confirmEdit.consequence.reached'),
    }));
}

/** Whether the bot has a value that none of the records has. */
function hasOther(bot: BotCommon, records: readonly BotCommon[]): boolean {
  const known = records.map(
    (record) => new Map(Object.entries(record).map(([key, value]) => [key, JSON.stringify(value)])),
  );
  return Object.entries(bot).some(([key, value]) => known.every((fields) => fields.get(key) !== JSON.stringify(value)));
}

interface Edit {
  /** The bot as it was when its form was opened. */
  readonly opened: Bot;
  readonly change: Change;
  /** The bot as the service has it now; undefined if it is gone. */
  readonly now: Bot | undefined;
  /** `now` with this change, and with the last one that the form has sent, whose answer may have been lost. */
  readonly saved: readonly BotCommon[];
}

/**
 * Asks before a bot loses protection, settings that were changed elsewhere, or its position at once. Null if it loses
 * none of these.
 */
export function askBeforeSaving({ opened, change, now, saved }: Edit): Question | null {
  const closing = reached(now ?? opened, change);
  // A limit that closes the position at once doesn't let it lose more, even if it is higher than before.
  const weaker = loosened(now ?? opened, change).filter(({ field }) => !closing.some((each) => each.field === field));
  const changes = [...weaker, ...closing];
  const replaces = now !== undefined && hasOther(now, [opened, ...saved]);
  if (changes.length === 0 && !replaces) return null;
  const { pair, exchange, accountSlot } = opened;
  return {
    title: textOf(weaker.some(({ field }) => field !== 'fieldTakeProfit') ? 'confirmEdit.title' : 'saveChanges'),
    pair,
    sub: textOf('confirmEdit.sub'),
    fields: [
      { k: translate('confirmDanger.fieldExchange'), v: exchange },
      { k: translate('confirmDanger.fieldMode'), v: keyMode(exchange, 'bot', accountSlot) },
      ...changes.map(({ field, from, to }) => ({
        k: translate(`confirmDanger.${field}`),
        v: `${from} → ${to}`,
        tone: 'danger' as const,
      })),
    ],
    consequences: [
      ...(replaces ? [textOf('changedElsewhere')] : []),
      ...new Set(changes.map(({ consequence }) => consequence)),
      ...('leverage' in change ? [textOf('confirmEdit.consequence.applyCycle')] : []),
    ],
    confirmLabel: textOf('confirmEdit.confirmLabel'),
  };
}
