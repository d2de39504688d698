import { useEffect, useMemo, useRef } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import {
  botEventsQuery,
  dcaExitsQuery,
  dcaFillsQuery,
  gridCapitalQuery,
  gridFillsQuery,
} from '#core/data/bots/botPageQueries';
import { useBotResults } from '#core/data/bots/useBotResults';
import { tickerQuery } from '#core/data/market';
import { catchUp } from '#core/query/catchUp';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import type { GridBot } from '#engines/bots/GridBot';
import type { DcaPage, GridPage } from './BotPage';
import { gridFillsOf } from './gridFills';

const NONE: readonly never[] = [];

type AnyBot = { readonly kind: 'grid'; readonly bot: GridBot } | { readonly kind: 'dca'; readonly bot: DcaBot };

/** Refetches the history of a bot, which isn't polled, when its polled record has changed. */
function useFreshPast(bot: GridBot | DcaBot): void {
  const { kind, id, status, pnlReal } = bot;
  const state = [id, status, bot.kind === 'grid' ? bot.trades : bot.buysCount, pnlReal].join();
  const last = useRef(state);
  useEffect(() => {
    if (last.current !== state) catchUp(['strategies', kind, id]);
    last.current = state;
  }, [state, kind, id]);
}

/** Everything that a bot's page shows, and whether any part of its history has failed to load. */
export function useBotPage(opened: AnyBot) {
  const { kind, bot } = opened;
  const isGrid = kind === 'grid';
  const events = useServiceQuery(botEventsQuery(kind, bot.id));
  const gridFills = useServiceQuery(gridFillsQuery(isGrid ? bot.id : null));
  const trades = useMemo(() => gridFillsOf(gridFills.data?.items ?? NONE), [gridFills.data]);
  const dcaFills = useServiceQuery(dcaFillsQuery(isGrid ? null : bot.id));
  const exits = useServiceQuery(dcaExitsQuery(isGrid ? null : bot.id));
  const capital = useServiceQuery(gridCapitalQuery(isGrid ? bot.exchange : null));
  useFreshPast(bot);
  const mmr = numberOrNull(useServiceQuery(tickerQuery(bot.pair, bot.exchange)).data?.mmr) || undefined;
  const resultOf = useBotResults(
    opened.kind === 'grid' ? [opened.bot] : NONE,
    opened.kind === 'dca' ? [opened.bot] : NONE,
  );
  const shared = { events: events.data?.items ?? NONE, result: resultOf(bot), mmr };
  const page: ({ readonly kind: 'grid' } & GridPage) | ({ readonly kind: 'dca' } & DcaPage) =
    opened.kind === 'grid'
      ? {
          ...shared,
          kind: 'grid',
          bot: opened.bot,
          trades,
        }
      : {
          ...shared,
          kind: 'dca',
          bot: opened.bot,
          fills: dcaFills.data?.items ?? NONE,
          exits: exits.data?.items ?? NONE,
        };
  return { page, hasFailed: [events, gridFills, dcaFills, exits, capital].some(({ isError }) => isError) };
}
