import type { DcaActivity } from '#records/dcaBots';
import type { Span } from '#service/world/reports/journalPeriod';
import type { BotDesk } from './BotDesk';

/**
 * Number of buys by DCA bots within a span. The logs of removed bots are gone, so `approx` tells if there may have been
 * more.
 */
export function dcaActivity(desk: Pick<BotDesk, 'all' | 'gone' | 'log'>, { from, to }: Span): DcaActivity {
  const isWithin = (at: number | null) => at !== null && at >= from && at < to;
  const bots = desk.all().filter(({ kind }) => kind === 'dca');
  const buys = bots.flatMap(({ id }) =>
    desk.log(id).filter((entry) => entry.type === 'fill' && entry.act === 'open' && isWithin(entry.at)),
  );
  return {
    buys: buys.length,
    approx: desk.gone().some((bot) => bot.kind === 'dca' && isWithin(bot.boughtAt)),
  };
}
