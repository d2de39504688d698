import type { Mark } from '#charting/Marks';

/** Keeps the first mark of each side in every bar. More arrows would hide the bar. */
export function onePerBar(marks: readonly Mark[], seconds: number): readonly Mark[] {
  const seen = new Set<string>();
  return marks.filter(({ time, isAbove }) => {
    const bar = `${Math.floor(time / seconds)} ${isAbove}`;
    const isFirst = Number.isFinite(time) && !seen.has(bar);
    seen.add(bar);
    return isFirst;
  });
}
