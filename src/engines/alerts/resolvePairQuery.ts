import type { MarketPair } from '#records/market';

/** Pairs that a typed text could mean. */
export interface PairResolution {
  readonly level: 'empty' | 'exact' | 'base' | 'name' | 'partial' | 'none';
  /** Symbols, with those of the watchlist first. */
  readonly candidates: readonly string[];
}

/** FDUSD comes before USD: ETHFDUSD is ETH against FDUSD. */
const QUOTE_ASSETS = ['FDUSD', 'USDT', 'USDC', 'BUSD', 'TUSD', 'USD', 'DAI'];

/** Prefixes of contracts on many coins at once, like 1000PEPE. */
const MULTIPLIERS = ['1000000', '100000', '10000', '1000', '1M', '10M'];

const withoutSpaces = (text: string | undefined) => (text ?? '').toUpperCase().replace(/\s/g, '');

/** " btc/usdt " is BTCUSDT. */
const normalize = (query: string) => withoutSpaces(query).replace(/[/\-_:.$]/g, '');

function baseOf({ base, symbol }: Partial<MarketPair> & Pick<MarketPair, 'symbol'>): string {
  const named = base?.trim().toUpperCase();
  if (named) return named;
  const whole = symbol.toUpperCase();
  const quote = QUOTE_ASSETS.find((asset) => whole.endsWith(asset)) ?? '';
  return whole.slice(0, whole.length - quote.length);
}

const withoutMultiplier = (base: string) =>
  base.slice((MULTIPLIERS.find((multiplier) => base.startsWith(multiplier)) ?? '').length);

/** Finds the pairs of an exchange that "btc", "BTC/USDT", "pepe" or "bitcoin" could mean. */
export function resolvePairQuery(
  query: string,
  catalog: readonly MarketPair[],
  watchlist: readonly string[],
): PairResolution {
  const sought = normalize(query);
  if (!sought) return { level: 'empty', candidates: [] };

  const pairs = catalog.map((pair) => {
    const base = baseOf(pair);
    return {
      symbol: pair.symbol.toUpperCase(),
      bases: [base, withoutMultiplier(base)],
      name: withoutSpaces(pair.name),
    };
  });
  type Pair = (typeof pairs)[number];
  const levels: readonly [PairResolution['level'], (pair: Pair) => boolean][] = [
    ['exact', ({ symbol }) => symbol === sought],
    ['base', ({ bases }) => bases.includes(sought)],
    ['name', ({ name }) => name === sought],
    [
      'partial',
      ({ symbol, bases, name }) =>
        symbol.includes(sought) || [...bases, name].some((beginning) => beginning.startsWith(sought)),
    ],
  ];
  const watched = new Set(watchlist.map((symbol) => symbol.toUpperCase()));
  for (const [level, fits] of levels) {
    const found = new Set(pairs.filter(fits).map(({ symbol }) => symbol));
    if (found.size === 0) continue;
    const candidates = [...found].sort(
      (one, other) => Number(watched.has(other)) - Number(watched.has(one)) || one.localeCompare(other),
    );
    return { level, candidates };
  }
  return { level: 'none', candidates: [] };
}
