import { deletePaperDcaBot, pausePaperDcaBot, resumePaperDcaBot, stopPaperDcaBot } from '#core/api/paperDcaBots';
import { refusalText } from '#core/format/refusalText';
import { defineMutation } from '#core/query/defineMutation';
import { translate } from '#i18n/catalogue';
import type { PaperDcaBot } from '#records/dcaBots';
import { isOtherAct } from './botActs';

const SENDS = {
  pause: pausePaperDcaBot,
  resume: resumePaperDcaBot,
  stop: stopPaperDcaBot,
  delete: deletePaperDcaBot,
};

interface PaperBotAct {
  readonly bot: PaperDcaBot;
  readonly act: keyof typeof SENDS;
}

/** Subject of `changePaperBotMutation`: one act at a time in the whole list. */
export const PAPER_BOTS = 'paper bots';

/** No money is at stake, so it needs no fresh sign-in. */
export const changePaperBotMutation = defineMutation({
  oneAtATime: (_: PaperBotAct) => PAPER_BOTS,
  wantsElse: (first, second, isDoubleClick) =>
    first.bot.id !== second.bot.id || isOtherAct(first.act, second.act, isDoubleClick),
  request: (token, { bot, act }) => SENDS[act](bot.id, token),
  invalidatesAnyway: [['strategies', 'dca-paper']],
  waits: true,
  reauth: false,
  failure: (error) => refusalText(error, { fallback: translate('dcaPaper.actionFailed') }),
});
