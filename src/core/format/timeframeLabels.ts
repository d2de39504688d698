const DASH_TF_LABELS: ReadonlyMap<string, string> = new Map([
  ['1', '1m'],
  ['3', '3m'],
  ['5', '5m'],
  ['15', '15m'],
  ['30', '30m'],
  ['60', '1h'],
  ['120', '2h'],
  ['240', '4h'],
  ['360', '6h'],
  ['720', '12h'],
  ['D', '1D'],
  ['W', '1W'],
]);

/** A timeframe as traders write it: "4h". */
export const dashTfLabel = (code: string): string => DASH_TF_LABELS.get(code) ?? code;

const SHORT_TF_LABELS: ReadonlyMap<string, string> = new Map([
  ['D', 'D1'],
  ['W', 'W1'],
  ['M', 'MN'],
]);

/** A timeframe as trading terminals write it: "M15", "H4". */
export function shortTfLabel(code: string): string {
  const minutes = Number(code);
  if (!(minutes > 0)) return SHORT_TF_LABELS.get(code) ?? code;
  return minutes >= 60 ? `H${minutes / 60}` : `M${minutes}`;
}
