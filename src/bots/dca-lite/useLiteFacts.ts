/*
 * Gathers the facts for a lite plan in two stages. First it finds a default pair and exchange,
 * then it requests price, minimum buy and balance for those that are really in use. The returned
 * `pair` and `exchange` are the defaults, while the other facts belong to the chosen ones if there
 * are any.
 */
import { numberOrNull } from '#base/numberOrNull';
import { useDcaMinBuy } from '#bots/builder/useDcaMinBuy';
import { useExchangeBalance } from '#bots/builder/useExchangeBalance';
import { useFirstKnown } from '#bots/builder/useFirstKnown';
import { tickerQuery } from '#core/data/market';
import { preferredExchange } from '#core/data/preferredExchange';
import { profileQuery } from '#core/data/profile';
import { watchlistQuery } from '#core/data/watchlist';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaLiteChoices, DcaLiteFacts } from '#engines/bots/dcaLitePlan';
import { MAIN_EXCHANGE } from '#records/exchanges';

/** Market and account data that the plan of a lite bot depends on. */
export function useLiteFacts(choices: DcaLiteChoices): DcaLiteFacts {
  const watchlist = useServiceQuery(watchlistQuery());
  // A failed watchlist also counts as an answer, otherwise the default pair would never be
  // settled.
  const isWatched = watchlist.data !== undefined || watchlist.isError;
  // The first watched symbol, or BTCUSDT if the list is empty or failed. Until then it is
  // undefined.
  const pair = useFirstKnown(isWatched ? watchlist.data?.items?.[0]?.symbol || 'BTCUSDT' : undefined);
  const preferred = useLiveValue(preferredExchange) || MAIN_EXCHANGE;
  // Before the profile has loaded, `preferred` may still change.
  const isPreferenceKnown = useServiceQuery(profileQuery()).data !== undefined;
  const exchange = useFirstKnown(isPreferenceKnown ? preferred : undefined);

  // The user's choice comes before the default.
  const [ownPair, ownExchange] = [choices.pair ?? pair ?? '', choices.exchange ?? exchange ?? ''];
  const ticker = useServiceQuery(tickerQuery(ownPair, ownExchange)).data;
  const least = useDcaMinBuy(ownPair, ownExchange, choices.leverage).data;
  return {
    pair,
    exchange,
    price: numberOrNull(ticker?.last_price),
    mmr: numberOrNull(ticker?.mmr) || null,
    minBuy: numberOrNull(least?.min_buy_usd),
    ...useExchangeBalance(ownExchange),
  };
}
