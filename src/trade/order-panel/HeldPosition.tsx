import { useState } from 'react';
import { positionsQuery } from '#core/data/trading/positions';
import type { PairView } from '#core/format/pairView';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { type Direction, toDecimalText } from '#records/units';
import { heldPosition } from '#trade/heldPosition';
import { Note } from '#ui/Note';

interface HeldPositionProps {
  readonly pair: PairView;
  readonly exchange: string;
  readonly direction: Direction;
  /** True once the order is sent: a position that is listed from then on may be its own. */
  readonly isSent: boolean;
}

/** Names the position that an order would add to. */
export function HeldPosition({ pair, exchange, direction, isSent }: HeldPositionProps) {
  const t = useTranslate();
  const { data: positions } = useServiceQuery(positionsQuery());
  const [known, setKnown] = useState(positions);
  if (!isSent && known !== positions) setKnown(positions);
  const held = heldPosition(known, { pair: pair.sym, exchange, direction });
  if (!held) return null;
  return (
    <Note tone="warn">{t('orderPanel.alreadyHeld', { qty: toDecimalText(Number(held.qty)), coin: pair.base })}</Note>
  );
}
