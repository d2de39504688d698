import { queryClient } from '#core/query/queryClient';
import type { Question } from '#core/stores/questionStore';
import { translate } from '#i18n/catalogue';
import { dcaBotsQuery, gridBotsQuery } from './botQueries';
import type { BotAct } from './changeBotMutation';

/** The same with the bot as the last poll has brought it; undefined when it has gone. */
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
 * What is asked before something is done to a bot. It takes no yes any more once a poll has brought a bot of which the
 * question would tell something else: one that had nothing may have bought, and would sell now.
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
