import { queryClient } from '#core/query/queryClient';
import type { Question } from '#core/stores/questionStore';
import { translate } from '#i18n/catalogue';
import { dcaBotsQuery, gridBotsQuery } from './botQueries';
import type { BotAct } from './changeBotMutation';

/** The same act with the bot as the last poll has it; undefined if the bot is gone. */
function asOfNow(args: BotAct): BotAct | undefined {
  const { id, kind } = args.bot;
  const dca = queryClient.getQueryData(dcaBotsQuery().queryKey);
  if (args.act === 'buy') {
    const bot = dca ? dca.items.find((listed) => listed.id === id) : args.bot;
    return bot && { bot, act: args.act };
  }
  const listed = kind === 'grid' ? queryClient.getQueryData(gridBotsQuery().queryKey) : dca;
  const bot = listed ? [...listed.items].find((one) => one.id === id) : args.bot;
  return bot && { bot, act: args.act };
}

/**
 * Makes the question before an act on a bot. It no longer accepts a yes once a poll has brought changes that would
 * alter its text: a bot without a position may have bought since, and would sell now.
 */
export function askAboutBot(questionOf: (args: BotAct) => Question | null) {
  return (args: BotAct): Question | null => {
    const question = questionOf(args);
    const told = JSON.stringify(question);
    return (
      question && {
        ...question,
        refusal() {
          const now = asOfNow(args);
          return now && JSON.stringify(questionOf(now)) === told ? null : translate('confirmDanger.botChanged');
        },
      }
    );
  };
}
