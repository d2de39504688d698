/*
 * Extends the mutations for live and paper bots with a question to ask before deployment. Both
 * share `noBrakeQuestion`, which returns null if there is nothing to ask.
 */
import { deployDcaBotMutation, deployPaperBotMutation } from '#core/data/bots/deployBot';
import type { Question } from '#core/stores/questionStore';
import { translate } from '#i18n/catalogue';
import type { DcaDeployRequest } from '#records/dcaBots';

const textOf = (key: string) => translate(`dcaBuilder.${key}`);

/** Question before a bot without stop loss and drawdown limit, if its averaging orders grow. */
function noBrakeQuestion(bot: DcaDeployRequest): Question | null {
  // A scale of 1 keeps orders equal, so only more than 1 counts, such as 1.5. Either brake alone
  // is enough to skip the question.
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
