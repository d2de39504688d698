import { refusalText } from '#core/format/refusalText';
import { defineMutation } from '#core/query/defineMutation';
import { translate } from '#i18n/catalogue';
import type { HaltedStrategy } from '#records/botControl';
import { BOT_LISTS, SENDS, warnOfSeed } from './botActs';

/** Subject of `restartHaltedBotMutation`: one restart at a time in the whole list. */
export const HALTED_BOTS = 'halted bots';

/** Restarts a bot that was stopped by a circuit breaker, its stop loss or a liquidation. */
export const restartHaltedBotMutation = defineMutation({
  oneAtATime: (_: HaltedStrategy) => HALTED_BOTS,
  wantsElse: (first, second) => first.bot_id !== second.bot_id,
  request: (token, { bot_id, kind, next_action }) =>
    SENDS[kind === 'grid' ? 'grid' : 'dca'][next_action === 'activate' ? 'activate' : 'resume'](bot_id, token),
  succeeded: warnOfSeed,
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: 'botRem.reauth',
  failure: (error, { exchange }) =>
    refusalText(error, { exchange: exchange ?? '', fallback: translate('botRem.errGagal') }),
});
