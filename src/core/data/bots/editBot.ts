import { updateDcaBot } from '#core/api/dcaBots';
import { updateGridBot } from '#core/api/gridBots';
import { refusalText } from '#core/format/refusalText';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { toast } from '#core/stores/toastStore';
import type { DcaBot } from '#engines/bots/DcaBot';
import type { GridBot } from '#engines/bots/GridBot';
import { translate } from '#i18n/catalogue';
import type { DcaUpdateRequest } from '#records/dcaBots';
import type { GridUpdateRequest } from '#records/gridBots';
import { BOT_LISTS } from './botActs';

interface GridEdit {
  readonly bot: GridBot;
  readonly change: GridUpdateRequest;
}

/** Changes a grid bot's brakes and, before it has begun, its range. */
export const updateGridBotMutation = defineMutation({
  oneAtATime: ({ bot }: GridEdit) => bot.id,
  wantsElse: areDifferent,
  request: (token, { bot, change }) => updateGridBot(bot.id, change, token),
  success: (_, { change }) => translate(change.preset ? 'gridBuilder.savedChanges' : 'gridBuilder.savedBreaker'),
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: () => translate('gridBuilder.reauthDeploy'),
  failure: (error, { bot }) =>
    refusalText(error, { exchange: bot.exchange, fallback: translate('gridBuilder.errDeployFailed') }),
});

interface DcaEdit {
  readonly bot: DcaBot;
  readonly change: DcaUpdateRequest;
}

const LONG_TEXT_MS = 8_000;

export const updateDcaBotMutation = defineMutation({
  oneAtATime: ({ bot }: DcaEdit) => bot.id,
  wantsElse: areDifferent,
  request: (token, { bot, change }) => updateDcaBot(bot.id, change, token),
  succeeded({ leverage_applies_next_deal: isForNextDeal }) {
    if (isForNextDeal) toast.info(translate('dcaBuilder.editLevNextDeal'), { durationMs: LONG_TEXT_MS });
  },
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: () => translate('dcaBuilder.reauthDeploy'),
  failure: (error, { bot }) =>
    refusalText(error, { exchange: bot.exchange, fallback: translate('dcaBuilder.deployFailed') }),
});
