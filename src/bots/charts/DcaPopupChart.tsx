/*
 * Loads the fills of one DCA bot and draws them on its ladder chart. While the query has no
 * answer, the events are undefined, which the ladder chart treats as an empty log.
 */
import { listDcaBotEvents } from '#core/api/dcaBots';
import { defineQuery } from '#core/query/defineQuery';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import { DcaLadderChart } from './DcaLadderChart';

/**
 * The bot's id is in the key, so bots don't share an answer.
 */
const tradesQuery = (bot: string) =>
  defineQuery({
    key: ['dca', bot, 'popup-fill-markers'],
    fetch: (token) =>
      listDcaBotEvents(bot, token, { events: 'dca_buy_fill,dca_exit_fill,dca_exit_partial', limit: 5000 }),
    staleTime: 30_000,
  });

interface DcaPopupChartProps {
  readonly bot: DcaBot;
  readonly height?: number;
}

/** Chart of a DCA bot with its fills, for the dialog of the bot list. */
export function DcaPopupChart({ bot, height = 300 }: DcaPopupChartProps) {
  const events = useServiceQuery(tradesQuery(bot.id)).data?.items;
  return <DcaLadderChart bot={bot} events={events} height={height} />;
}
