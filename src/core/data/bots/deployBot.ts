import { pause } from '#base/pause';
import { deployDcaBot } from '#core/api/dcaBots';
import { deployGridBot } from '#core/api/gridBots';
import { deployPaperDcaBot } from '#core/api/paperDcaBots';
import { refusalText } from '#core/format/refusalText';
import { isUnanswered } from '#core/http/readApiError';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import type { ServiceQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import { readAgain } from '#core/query/readAgain';
import { translate } from '#i18n/catalogue';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { GridDeployRequest } from '#records/gridBots';
import { BOT_LISTS } from './botActs';
import { dcaBotsQuery, gridBotsQuery, paperDcaBotsQuery } from './botQueries';

/** Subject of the mutations below, for builders that show refusals themselves. */
export const NEW_BOT = 'new bot';

interface Named {
  readonly pair: string;
  readonly exchange: string;
}
interface Listed {
  readonly items?: readonly (Named & { readonly id: string })[];
}

/** Pauses before each search for a bot whose answer was lost. */
const LOOK_AFTER_MS = [1_000, 3_000, 6_000];

/**
 * Creates a bot. Without an answer the service may still have created it, and a second try would trade with two bots,
 * so the list is searched for it.
 */
async function deploy<List extends Listed>(bot: Named, list: ServiceQuery<List>, send: () => Promise<unknown>) {
  const before = queryClient.getQueryData<List>(list.queryKey)?.items;
  try {
    await send();
  } catch (error) {
    if (!before || !isUnanswered(error)) throw error;
    const known = new Set(before.map(({ id }) => id));
    for (const ms of LOOK_AFTER_MS) {
      await pause(ms);
      const now = await readAgain(list).catch(() => null);
      const isMade = now?.items?.some(
        (it) => !known.has(it.id) && it.pair === bot.pair && it.exchange === bot.exchange,
      );
      if (isMade) return;
    }
    throw error;
  }
}

export const deployGridBotMutation = defineMutation({
  oneAtATime: (_: GridDeployRequest) => NEW_BOT,
  wantsElse: areDifferent,
  request: (token, bot) => deploy(bot, gridBotsQuery(), () => deployGridBot(bot, token)),
  success: 'gridBuilder.toastDeployed',
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: 'gridBuilder.reauthDeploy',
  failure: (error, { exchange }) =>
    refusalText(error, { exchange, fallback: translate('gridBuilder.errDeployFailed') }),
});

/** Shows no success toast: the builder returns to the list, which has the new bot. */
export const deployDcaBotMutation = defineMutation({
  oneAtATime: (_: DcaDeployRequest) => NEW_BOT,
  wantsElse: areDifferent,
  request: (token, bot) => deploy(bot, dcaBotsQuery(), () => deployDcaBot(bot, token)),
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: 'dcaBuilder.reauthDeploy',
  failure: (error, { exchange }) => refusalText(error, { exchange, fallback: translate('dcaBuilder.deployFailed') }),
});

/**
 * Has a lock of its own: a press that then deploys the same bot with real money must not get the outcome of this one.
 */
export const deployPaperBotMutation = defineMutation({
  ...deployDcaBotMutation,
  request: (token, bot) => deploy(bot, paperDcaBotsQuery(), () => deployPaperDcaBot(bot, token)),
});
