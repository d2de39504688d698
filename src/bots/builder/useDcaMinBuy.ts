import { dcaMinBuyQuery } from '#core/data/bots/builderQueries';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';

/** A slider that is being moved asks when it rests. */
const SLIDING_MS = 300;

/** The smallest margin that a planned DCA bot can buy with. */
export const useDcaMinBuy = (pair: string, exchange: string, leverage: number) =>
  useServiceQuery(dcaMinBuyQuery(pair, exchange, useDebouncedValue(leverage, SLIDING_MS)));
