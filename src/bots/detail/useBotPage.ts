/*
 * Gathers the queries behind a bot's page into one object, tagged as grid or DCA. The hooks run
 * for both kinds in the same order, as React requires, and the queries of the other kind get null
 * in place of their id or exchange. The history is fetched apart from the bot record, so a change
 * in that record triggers its refetch.
 */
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
import type { Bot } from '#engines/bots/Bot';
import type { DcaPage, GridPage } from './BotPage';
import { gridFillsOf } from './gridFills';

/**
 * One shared empty list, so that its identity stays the same between renders while data is
 * missing.
 */
const NONE: readonly never[] = [];

/** Refetches the history of a bot, which isn't polled, when its polled record has changed. */
function useFreshPast(bot: Bot): void {
  const { kind, id, status, pnlReal } = bot;
  // Joined to a string so that the effect compares by value: a new bot object with the same
  // figures causes no refetch.
  const state = [id, status, bot.kind === 'grid' ? bot.trades : bot.buysCount, pnlReal].join();
  // Starts with the current state, so the first render doesn't refetch what is just being loaded.
  const last = useRef(state);
  useEffect(() => {
    if (last.current !== state) catchUp(['strategies', kind, id]);
    last.current = state;
  }, [state, kind, id]);
}

/** Everything that a bot's page shows, and whether any part of its history has failed to load. */
export function useBotPage(bot: Bot) {
  const isGrid = bot.kind === 'grid';
  const events = useServiceQuery(botEventsQuery(bot.kind, bot.id));
  const gridFills = useServiceQuery(gridFillsQuery(isGrid ? bot.id : null));
  const trades = useMemo(() => gridFillsOf(gridFills.data?.items ?? NONE), [gridFills.data]);
  const dcaFills = useServiceQuery(dcaFillsQuery(isGrid ? null : bot.id));
  const exits = useServiceQuery(dcaExitsQuery(isGrid ? null : bot.id));
  const capital = useServiceQuery(gridCapitalQuery(isGrid ? bot.exchange : null));
  useFreshPast(bot);
  // Null and 0 both become undefined here.
  const mmr = numberOrNull(useServiceQuery(tickerQuery(bot.pair, bot.exchange)).data?.mmr) || undefined;
  const shared = { events: events.data?.items ?? NONE, result: useBotResults([bot])(bot), mmr };
  const page: ({ readonly kind: 'grid' } & GridPage) | ({ readonly kind: 'dca' } & DcaPage) =
    bot.kind === 'grid'
      ? {
          ...shared,
          kind: 'grid',
          bot,
          trades,
        }
      : {
          ...shared,
          kind: 'dca',
          bot,
          fills: dcaFills.data?.items ?? NONE,
          exits: exits.data?.items ?? NONE,
        };
  // Missing data appears as empty lists in the page, so this flag is what tells a failed load from
  // a bot without history.
  return { page, hasFailed: [events, gridFills, dcaFills, exits, capital].some(({ isError }) => isError) };
}
