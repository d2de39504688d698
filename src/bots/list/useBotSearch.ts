/*
 * Holds what the user typed and chose, and filters the bots by it on each render.
 */
import { useState } from 'react';
import type { BotCommon } from '#engines/bots/BotCommon';

const ALL = 'all';

/** Narrows a list of bots to a pair and an exchange, for `BotListHead`. */
export function useBotSearch<Bot extends Pick<BotCommon, 'pair' | 'exchange'>>(bots: readonly Bot[]) {
  const [pair, setPair] = useState('');
  const [exchange, setExchange] = useState(ALL);
  // Lower case makes spellings that differ only in case one choice. Bots without an exchange add
  // none.
  const exchanges = [...new Set(bots.flatMap((bot) => (bot.exchange ? [bot.exchange.toLowerCase()] : [])))].sort();
  const wanted = pair.trim().toLowerCase();
  // An empty search fits every pair, since each string includes "".
  const found = bots.filter(
    (bot) => (exchange === ALL || bot.exchange?.toLowerCase() === exchange) && bot.pair.toLowerCase().includes(wanted),
  );
  return { found, search: { pair, setPair, exchange, setExchange, exchanges: [ALL, ...exchanges] } };
}

export type BotSearch = ReturnType<typeof useBotSearch>['search'];
