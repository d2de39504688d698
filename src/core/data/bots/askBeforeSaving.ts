import { keyMode } from '#core/data/keyMode';
import type { Question } from '#core/stores/questionStore';
import type { BotCommon } from '#engines/bots/BotCommon';
import { translate } from '#i18n/catalogue';
import type { DcaUpdateRequest } from '#records/dcaBots';
import type { GridUpdateRequest } from '#records/gridBots';

interface Loosened {
  readonly field: string;
  readonly from: string;
  readonly to: string;
  readonly consequence: string;
}

const textOf = (key: string, values = {}) => translate(`dcaBuilder.${key}`, values);

/**
 * Each way in which a change would protect the bot less than it is protected now, and a take profit that its form adds.
 */
function loosened(bot: BotCommon, change: DcaUpdateRequest | GridUpdateRequest): readonly Loosened[] {
  const oldStop = Number(bot.stopLossPct ?? 0);
  const newStop = 'stop_loss_pct' in change ? Number(change.stop_loss_pct ?? 0) : oldStop;
  const oldLeverage = bot.leverage || 1;
  const newLeverage = 'leverage' in change ? (change.leverage ?? 1) : oldLeverage;
  const [oldDrawdown, newDrawdown] = [Number(bot.maxDdPct), Number(change.breaker.max_dd_pct)];
  const [wasOff, isOff] = [bot.maxDdAction === 'off', change.breaker.max_dd_action === 'off'];
  const inWords = (key: string, values = {}) => textOf(`confirmEdit.consequence.${key}`, values);

  const found: (Loosened | false)[] = [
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

/** Whether the bot has a value that none of the records has. */
function hasOther(bot: BotCommon, records: readonly BotCommon[]): boolean {
  const known = records.map(
    (record) => new Map(Object.entries(record).map(([key, value]) => [key, JSON.stringify(value)])),
  );
  return Object.entries(bot).some(([key, value]) => known.every((fields) => fields.get(key) !== JSON.stringify(value)));
}

interface Edit {
  /** The bot as it was when its form was opened. */
  readonly opened: BotCommon;
  readonly change: DcaUpdateRequest | GridUpdateRequest;
  /** The bot as the service has it now; undefined if it is gone. */
  readonly now: BotCommon | undefined;
  /** `now` with this change, and with the last one that the form has sent, whose answer may have been lost. */
  readonly saved: readonly BotCommon[];
}

/** Asks before a bot loses protection, or settings that were changed elsewhere. Null if it loses neither. */
export function askBeforeSaving({ opened, change, now, saved }: Edit): Question | null {
  const changes = loosened(now ?? opened, change);
  const replaces = now !== undefined && hasOther(now, [opened, ...saved]);
  if (changes.length === 0 && !replaces) return null;
  const { pair, exchange, accountSlot } = opened;
  return {
    title: textOf(changes.some(({ field }) => field !== 'fieldTakeProfit') ? 'confirmEdit.title' : 'saveChanges'),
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
      ...changes.map(({ consequence }) => consequence),
      ...('leverage' in change ? [textOf('confirmEdit.consequence.applyCycle')] : []),
    ],
    confirmLabel: textOf('confirmEdit.confirmLabel'),
  };
}
