import { deployDcaBotMutation, deployPaperBotMutation } from '#core/data/bots/deployBot';
import { updateDcaBotMutation } from '#core/data/bots/editBot';
import { keyMode } from '#core/data/keyMode';
import type { Question } from '#core/stores/questionStore';
import type { DcaBot } from '#engines/bots/DcaBot';
import { translate } from '#i18n/catalogue';
import type { DcaDeployRequest, DcaUpdateRequest } from '#records/dcaBots';

const textOf = (key: string) => translate(`dcaBuilder.${key}`);

/** Asked about a bot whose orders grow while nothing ends a losing deal. */
function noBrakeQuestion(bot: DcaDeployRequest): Question | null {
  const grows = bot.so_enabled && Number(bot.volume_scale) > 1;
  if (!grows || Number(bot.stop_loss_pct) > 0 || bot.breaker.max_dd_action !== 'off') return null;
  return {
    title: textOf('confirmNoBrake.title'),
    pair: bot.pair,
    sub: textOf('confirmNoBrake.sub'),
    consequences: ['c1', 'c2', 'c3', 'c4'].map((line) => textOf(`confirmNoBrake.${line}`)),
    confirmLabel: textOf('confirmNoBrake.confirmLabel'),
  };
}

export const deployFromBuilder = { ...deployDcaBotMutation, asks: noBrakeQuestion };
export const deployOnPaper = { ...deployPaperBotMutation, asks: noBrakeQuestion };

interface Edit {
  /** As it was opened. */
  readonly bot: DcaBot;
  readonly change: DcaUpdateRequest;
}

interface Loosened {
  readonly field: string;
  readonly from: string;
  readonly to: string;
  readonly consequence: string;
}

/** In what way a change protects the bot less than before. */
function loosened({ bot, change }: Edit): readonly Loosened[] {
  const [oldStop, newStop] = [Number(bot.stopLossPct ?? 0), Number(change.stop_loss_pct ?? 0)];
  const [oldLeverage, newLeverage] = [bot.leverage || 1, change.leverage ?? 1];
  const [oldDrawdown, newDrawdown] = [Number(bot.maxDdPct), Number(change.breaker.max_dd_pct)];
  const [wasOff, isOff] = [bot.maxDdAction === 'off', change.breaker.max_dd_action === 'off'];
  const inWords = (key: string, values = {}) => translate(`dcaBuilder.confirmEdit.consequence.${key}`, values);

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
  ];
  return found.filter((one) => one !== false);
}

/** Asked before a running bot loses protection; never when it gains some. */
function looserQuestion(edit: Edit): Question | null {
  const changes = loosened(edit);
  if (changes.length === 0) return null;
  const { pair, exchange } = edit.bot;
  return {
    title: textOf('confirmEdit.title'),
    pair,
    sub: textOf('confirmEdit.sub'),
    fields: [
      { k: translate('confirmDanger.fieldExchange'), v: exchange },
      { k: translate('confirmDanger.fieldMode'), v: keyMode(exchange, 'bot') },
      ...changes.map(({ field, from, to }) => ({
        k: translate(`confirmDanger.${field}`),
        v: `${from} → ${to}`,
        tone: 'danger' as const,
      })),
    ],
    consequences: [...changes.map(({ consequence }) => consequence), textOf('confirmEdit.consequence.applyCycle')],
    confirmLabel: textOf('confirmEdit.confirmLabel'),
  };
}

export const saveFromBuilder = { ...updateDcaBotMutation, asks: looserQuestion };
