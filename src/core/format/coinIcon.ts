/** Cheap coins are traded by the thousand or million: 1000PEPE, 1MBABYDOGE. */
const MULTIPLIER_PREFIX_PATTERN = /^(?:10{3,7}|1M)(?=[A-Z0-9])/;
const MULTIPLIER_SUFFIX_PATTERN = /(?:1000|1M)$/;

/** Coins that share another one's icon. */
const COIN_ICON_ALIASES: ReadonlyMap<string, string> = new Map([['BEAMX', 'BEAM']]);

const capitals = (symbol: string | null | undefined) => (symbol ?? '').trim().toUpperCase();

/** The name of a coin's icon file, from the coin or one of its pairs; empty when there can be none. */
export function coinIconSlug(symbol: string | null | undefined): string {
  const coin = capitals(symbol)
    .replace(/(?:USDT|USDC|USD)$/, '')
    .replace(MULTIPLIER_PREFIX_PATTERN, '');
  const withoutSuffix = coin.replace(MULTIPLIER_SUFFIX_PATTERN, '');
  const name = withoutSuffix.length >= 3 ? withoutSuffix : coin;
  return (COIN_ICON_ALIASES.get(name) ?? name).toLowerCase();
}

/** What stands for a coin without an icon. */
export function coinInitial(symbol: string | null | undefined): string {
  const [initial = '?'] = capitals(symbol);
  return initial;
}
