import type { ReactNode } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import { openPair } from '#blocks/screens/openPair';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';

interface RowPairProps {
  readonly pair: string;
  readonly exchange: string;
  readonly side: Direction;
  /** Stands after the exchange, like how far the market is away. */
  readonly detail?: ReactNode;
  /** Tags after the side. */
  readonly children?: ReactNode;
}

/** Begins each row of the card: says what it is about, and shows that pair on the screen when it is pressed. */
export function RowPair({ pair, exchange, side, detail, children }: RowPairProps) {
  const t = useTranslate();
  return (
    <th scope="row">
      <PairCell
        pair={pair}
        side={side}
        detail={
          <>
            {exchange} {detail}
          </>
        }
        title={t('positionsCard.openChartTitle', { pair })}
        onOpen={() => openPair({ symbol: pair })}
      >
        {children}
      </PairCell>
    </th>
  );
}
