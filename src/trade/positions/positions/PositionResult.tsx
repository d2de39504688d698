import { LiveFigure } from '#blocks/prices/LiveFigure';
import { formatDecimals } from '#core/format/decimals';
import { formatSignedUsd } from '#core/format/signedUsd';
import type { Position } from '#records/trading';
import { Figure } from '#ui/Figure';
import { liveResult } from './liveResult';

/** Profit or loss of an open position, in dollars and in percent of its margin. */
export function PositionResult({ position }: { readonly position: Position }) {
  const { pair, exchange, mark_price } = position;
  return (
    <LiveFigure pair={pair} exchange={exchange} known={mark_price} isMark>
      {(mark) => {
        const { usd, percent } = liveResult(position, mark);
        const isLoss = usd !== null && usd < 0;
        return (
          <span className={isLoss ? 'result dn' : 'result up'}>
            <Figure text={formatSignedUsd(usd)} />
            <Figure text={percent === null ? null : `${isLoss ? '−' : '+'}${formatDecimals(Math.abs(percent))}%`} />
          </span>
        );
      }}
    </LiveFigure>
  );
}
