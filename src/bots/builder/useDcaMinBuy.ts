import { dcaMinBuyQuery } from '#core/data/bots/builderQueries';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';

/** Milliseconds that the leverage slider must rest before the query runs. */
const SLIDING_MS = 300;

/** Smallest margin per buy that the exchange accepts for a planned DCA bot. */
export const useDcaMinBuy = (pair: string, exchange: string, leverage: number) =>
  useServiceQuery(dcaMinBuyQuery(pair, exchange, useDebouncedValue(leverage, SLIDING_MS)));
