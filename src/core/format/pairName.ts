interface PairName {
  readonly base: string;
  /** Empty if the pair does not end with USDT. */
  readonly quote: string;
}

/** Splits "BTCUSDT" into BTC and USDT. */
export function pairName(pair: string | null | undefined): PairName {
  const [, base = pair ?? '', quote = ''] = /^(.+)(USDT)$/.exec(pair ?? '') ?? [];
  return { base, quote };
}
