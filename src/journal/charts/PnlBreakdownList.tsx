import type { Told } from '#journal/figures/byKey';
import { PnlBars } from './PnlBars';

interface PnlBreakdownListProps {
  readonly data: Told<number> | undefined;
  /** Text shown without any results. */
  readonly emptyMsg: string;
  readonly formatKey?: (key: string) => string;
}

/** Results by key, largest amount first regardless of sign. */
export function PnlBreakdownList({ data = {}, emptyMsg, formatKey = (key) => key }: PnlBreakdownListProps) {
  const results = Object.entries(data).sort(([, one], [, other]) => Math.abs(other) - Math.abs(one));
  return (
    <PnlBars
      rows={results.map(([key, pnl]) => ({ key, name: formatKey(key), pnl }))}
      most={Math.abs(results[0]?.[1] ?? 0)}
      empty={emptyMsg}
    />
  );
}
