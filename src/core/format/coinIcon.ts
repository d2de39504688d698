/** Cheap coins are traded in units of a thousand or a million: 1000PEPE, 1MBABYDOGE. */
const MULTIPLIER_PREFIX_PATTERN = /^(?:10{3,7}|1M)(?=[A-Z0-9])/;
const MULTIPLIER_SUFFIX_PATTERN = /(?:1000|1M)$/;

/** Coins that use another coin's icon. */
const COIN_ICON_ALIASES: ReadonlyMap<string, string> = new Map([['BEAMX', 'BEAM']]);

const capitals = (symbol: string | null | undefined) => (symbol ?? '').trim().toUpperCase();

/** File name of a coin's icon, from the coin or one of its pairs; empty without a symbol. */
export function coinIconSlug(symbol: string | null | undefined): string {
  const coin = capitals(symbol)
    .replace(/(?:USDT|USDC|USD)$/, '')
    .replace(MULTIPLIER_PREFIX_PATTERN, '');
  const withoutSuffix = coin.replace(MULTIPLIER_SUFFIX_PATTERN, '');
  const name = withoutSuffix.length >= 3 ? withoutSuffix : coin;
  return (COIN_ICON_ALIASES.get(name) ?? name).toLowerCase();
}

/** The letter that replaces a missing icon. */
export function coinInitial(symbol: string | null | undefined): string {
  const [initial = '?'] = capitals(symbol);
  return initial;
}
