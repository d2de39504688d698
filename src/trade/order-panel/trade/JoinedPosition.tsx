import { numberOrNull } from '#base/numberOrNull';
import { positionsQuery } from '#core/data/trading/positions';
import { positionMatchKey } from '#core/data/trading/tradingKeys';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { OrderRequest } from '#records/trading';
import { toDecimalText } from '#records/units';
import { Note } from '#ui/Note';

interface JoinedPositionProps {
  readonly order: OrderRequest;
  readonly base: string;
}

/** Says that an order adds to a position: an exchange keeps one stop for both, and that is the new one. */
export function JoinedPosition({ order, base }: JoinedPositionProps) {
  const t = useTranslate();
  const held = useServiceQuery(positionsQuery()).data?.find(
    (position) =>
      !position.settling && position.source === order.source && positionMatchKey(position) === positionMatchKey(order),
  );
  if (!held) return null;
  return (
    <Note tone="warn">
      {t('orderPanel.joinsPosition', { held: `${toDecimalText(numberOrNull(held.qty) ?? 0)} ${base}` })}
    </Note>
  );
}
