import { formatSignedPercent } from '#core/format/percents';
import { formatSignedUsd } from '#core/format/signedUsd';
import type { Position } from '#records/trading';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { liveResult } from './liveResult';
import { useLiveMark } from './useLiveMark';

/** Profit or loss of an open position, in dollars and in percent of its margin. */
export function PositionResult({ position }: { readonly position: Position }) {
  const { mark, look } = useLiveMark(position);
  const { usd, percent } = liveResult(position, mark);
  const isLoss = usd !== null && usd < 0;
  return (
    <span className={classes('result', isLoss ? 'dn' : 'up', look)}>
      <Figure text={formatSignedUsd(usd)} />
      <Figure text={formatSignedPercent(percent)} />
    </span>
  );
}
