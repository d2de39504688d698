import { useEffect } from 'react';
import { formatSignedPercent } from '#core/format/percents';
import { formatSignedUsd } from '#core/format/signedUsd';
import { catchUp } from '#core/query/catchUp';
import type { Position } from '#records/trading';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { liveResult } from './liveResult';
import { useLiveMark } from './useLiveMark';

/** As often as positions are polled when no events come. */
const RETRY_MS = 5_000;

/** Profit or loss of an open position, in dollars and in percent of its margin. */
export function PositionResult({ position }: { readonly position: Position }) {
  const { mark, look } = useLiveMark(position);
  const { usd, percent } = liveResult(position, mark);
  const isUnknown = percent === null;
  useEffect(() => {
    if (!isUnknown) return;
    // The service's last result was too small to scale its percentage. Around break-even the next may be so too.
    const timer = setTimeout(() => catchUp(['positions']), RETRY_MS);
    return () => clearTimeout(timer);
  }, [isUnknown]);
  const isLoss = usd !== null && usd < 0;
  return (
    <span className={classes('result', isLoss ? 'dn' : 'up', look)}>
      <Figure text={formatSignedUsd(usd)} />
      <Figure text={formatSignedPercent(percent)} />
    </span>
  );
}
