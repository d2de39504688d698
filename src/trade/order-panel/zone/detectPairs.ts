import type { Watchlist } from '#records/watchlist';

export interface DetectPair {
  readonly sym: string;
  readonly base: string;
}

/** Typed text as pairs are written: "eth/usdt" as "ETHUSDT". */
const asSymbol = (typed: string) => typed.replace(/[/\-\s]/g, '').toUpperCase();

/** Pairs of the watchlist that match the search. */
export function detectPairList(watchlist: Partial<Watchlist> | undefined, search: string): readonly DetectPair[] {
  const wanted = asSymbol(search);
  return (watchlist?.items ?? [])
    .map(({ symbol }) => {
      const sym = (symbol ?? '').toUpperCase();
      return { sym, base: sym.replace(/(?<=.)USDT?$/, '') };
    })
    .filter(({ sym, base }) => sym !== '' && (sym.includes(wanted) || base.includes(wanted)));
}

/** A pair from typed text: "eth", "eth/usdt". Null if it can't be a pair, or if it is in `listed`. */
export function manualPairCandidate(search: string, listed: readonly DetectPair[]): DetectPair | null {
  const typed = asSymbol(search);
  const isCoin = !/USDT?$/.test(typed) && typed.length >= 2 && typed.length <= 16;
  const sym = isCoin ? `${typed}USDT` : typed;
  if (!/^[A-Z0-9]{2,20}USDT$/.test(sym) || listed.some((pair) => pair.sym === sym)) return null;
  return { sym, base: sym.slice(0, -4) };
}
