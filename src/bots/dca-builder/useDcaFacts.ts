/*
 * Collects what the DCA plan needs from several service queries and returns it as one object. The
 * exchange is settled first, because the ticker, usual move, minimum buy, balance and portfolio
 * are all requested for it. For the presets and the minimum buy, undefined means still loading and
 * null means that there is no usable answer.
 */
import { useMemo } from 'react';
import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { useDcaMinBuy } from '#bots/builder/useDcaMinBuy';
import { useExchangeBalance } from '#bots/builder/useExchangeBalance';
import { botPresetsQuery } from '#core/data/bots/botQueries';
import { dcaPortfolioQuery, usualMoveQuery } from '#core/data/bots/builderQueries';
import { tickerQuery } from '#core/data/market';
import { preferredExchange } from '#core/data/preferredExchange';
import { profileQuery } from '#core/data/profile';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaChoices } from '#engines/bots/DcaChoices';
import type { DcaFacts } from '#engines/bots/DcaFacts';
import { dcaPresetSettings } from '#engines/bots/dcaPresetSettings';
import { MAIN_EXCHANGE } from '#records/exchanges';

/** Service data that the plan of a DCA bot depends on. Answers are cached by request, so a late one does no harm. */
export function useDcaFacts({ exchange: own, pair, filterTf, leverage }: DcaChoices): DcaFacts {
  const preferred = useLiveValue(preferredExchange) || MAIN_EXCHANGE;
  // Before the profile has loaded, `preferred` may still change.
  const isKnown = useServiceQuery(profileQuery()).data !== undefined;
  // The bot's own choice wins over the preference. Requests use this value at once, but the
  // returned facts hold it back until the profile is there.
  const exchange = own ?? preferred;

  const presets = useServiceQuery(botPresetsQuery());
  // Memoized so that the converted presets stay the same array until new data arrives.
  const templates = useMemo(() => presets.data?.dca.map(dcaPresetSettings), [presets.data]);
  const ticker = useServiceQuery(tickerQuery(pair, exchange)).data;
  const move = useServiceQuery(usualMoveQuery(pair, filterTf, exchange)).data;
  // Both figures must be positive, otherwise the result has no `atr` at all, not half of the pair.
  const [atr, current] = [numberOrNull(move?.atr), numberOrNull(move?.current)];
  // Without a chosen leverage, the minimum is asked for at 1×.
  const least = useDcaMinBuy(pair, exchange, leverage ?? 1);
  const { balance, free } = useExchangeBalance(exchange);
  return {
    exchange: isKnown ? exchange : undefined,
    presets: presets.isPending ? undefined : (templates ?? null),
    price: numberOrNull(ticker?.last_price),
    mmr: numberOrNull(ticker?.mmr) || null,
    atr: isPositive(atr) && isPositive(current) ? { atr, current } : null,
    minBuy: least.isPending ? undefined : numberOrNull(least.data?.min_buy_usd),
    balance,
    free,
    portfolio: useServiceQuery(dcaPortfolioQuery(exchange)).data,
  };
}
