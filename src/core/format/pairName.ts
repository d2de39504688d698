interface PairName {
  readonly base: string;
  /** Empty when the pair is written without its quote currency, or has another one than most. */
  readonly quote: string;
}

/** "BTCUSDT" is BTC against USDT. */
export function pairName(pair: string | null | undefined): PairName {
  const [, base = pair ?? '', quote = ''] = /^(.+)(USDT)$/.exec(pair ?? '') ?? [];
  return { base, quote };
}
