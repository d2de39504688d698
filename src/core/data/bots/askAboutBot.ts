import { lookUp } from '#core/query/lookUp';
import { mustKnow } from '#core/query/mustKnow';
import { queryClient } from '#core/query/queryClient';
import { readAgain } from '#core/query/readAgain';
import type { Question } from '#core/stores/questionStore';
import { translate } from '#i18n/catalogue';
import { dcaBotsQuery, gridBotsQuery } from './botQueries';
import type { BotAct } from './changeBotMutation';

const LISTS = { grid: gridBotsQuery, dca: dcaBotsQuery };

/** Refetches the list that has the bot. Only closing a position goes on without an answer, and then gets false. */
async function refetchList({ bot, act }: BotAct): Promise<boolean> {
  const list: Promise<unknown> = bot.kind === 'grid' ? readAgain(gridBotsQuery()) : readAgain(dcaBotsQuery());
  return Boolean(await (act === 'stop-close' ? lookUp(list) : mustKnow(list)));
}

/** The same act with the bot as it was listed last; undefined if the bot is gone. */
function asListed({ bot: { id, kind }, act }: BotAct): BotAct | undefined {
  const bot = queryClient.getQueryData(LISTS[kind]().queryKey)?.items.find((listed) => listed.id === id);
  if (act !== 'buy') return bot && { bot, act };
  return bot?.kind === 'dca' ? { bot, act } : undefined;
}

/**
 * Makes the question before an act on a bot, which may have been started or changed elsewhere. It no longer accepts a
 * yes once a poll has brought changes that would alter its text: a bot without a position may have bought since, and
 * would sell now.
 */
export function askAboutBot(questionOf: (args: BotAct) => Question | null) {
  return async (args: BotAct): Promise<Question | null> => {
    if (!questionOf(args)) return null;
    const isRead = await refetchList(args);
    const question = questionOf(asListed(args) ?? args);
    const told = JSON.stringify(question);
    return (
      question && {
        ...question,
        consequences: [...(question.consequences ?? []), ...(isRead ? [] : [translate('confirmDanger.botNotRead')])],
        refusal() {
          const now = asListed(args);
          return now && JSON.stringify(questionOf(now)) === told ? null : translate('confirmDanger.botChanged');
        },
      }
    );
  };
}
