/** Words in trading signals, English and Indonesian, that are never the coin. */
export const SIGNAL_STOP_WORDS: ReadonlySet<string> = new Set(
  [
    'BUY SELL LONG SHORT BELI JUAL',
    'SL TP TPS ENTRY ENTER STOP STOPLOSS CUTLOSS CUT LOSS TARGET TARGETS TUJUAN AMBIL UNTUNG PROFIT TAKE',
    'LIMIT HARGA PRICE MARKET PENDING',
    'DI AT ON TO SD SAMPAI DAN AND OR ATAU DAERAH AREA',
    'USDT USDC USD BUSD FDUSD',
    'RR TF LEV LEVERAGE WICK BAND EXPIRE EXP ZONA ZONE SIGNAL TRADE AVG MID RANGE NOW',
    'ENTRI MASUK POSISI SINYAL KOIN AKSI HARI INI SEKARANG',
  ].flatMap((words) => words.split(' ')),
);

/** The word of a signal that is probably its coin: the one nearest to a position, or the first without a position. */
export function nearestSymbolWord(text: string, position: number | null): string | null {
  const candidates = [...text.matchAll(/[A-Za-z]{2,10}/g)]
    .map((match) => ({ word: match[0].toUpperCase(), distance: Math.abs(match.index - (position ?? 0)) }))
    .filter(({ word }) => !SIGNAL_STOP_WORDS.has(word));
  const least = Math.min(...candidates.map(({ distance }) => distance));
  return candidates.find(({ distance }) => distance === least)?.word ?? null;
}
