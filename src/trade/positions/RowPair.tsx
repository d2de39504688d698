import type { ReactNode } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import { openPair } from '#blocks/screens/openPair';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';

interface RowPairProps {
  readonly pair: string;
  readonly exchange: string;
  readonly side: Direction;
  /** Shown after the exchange, for example the distance of the market. */
  readonly detail?: ReactNode;
  /** Tags after the exchange. */
  readonly children?: ReactNode;
}

/** First cell of each row: what the row is about. A press shows its pair on the screen. */
export function RowPair({ pair, exchange, side, detail, children }: RowPairProps) {
  const t = useTranslate();
  return (
    <PairCell
      pair={pair}
      side={side}
      detail={
        <>
          {exchange} {detail}
          {children}
        </>
      }
      title={t('positionsCard.openChartTitle', { pair })}
      onOpen={() => openPair({ symbol: pair })}
    />
  );
}
