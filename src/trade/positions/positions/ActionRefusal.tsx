import { at } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { orderErrorMessage } from '#core/format/orderErrorMessage';
import { formatPrice } from '#core/format/prices';
import type { ApiError } from '#core/http/apiError';
import { refusalDetails } from '#core/http/refusalDetails';
import { useTranslate } from '#i18n/useTranslate';
import type { Position } from '#records/trading';
import { Note } from '#ui/Note';

interface ActionRefusalProps {
  readonly position: Position;
  readonly error: ApiError | null;
}

/** Why nothing was changed, for as long as the dialog stays open. */
export function ActionRefusal({ position, error }: ActionRefusalProps) {
  const t = useTranslate();
  if (!error) return null;
  const wrongSide = refusalDetails(error, 400, 'SL_DIRECTION_INVALID');
  const price = numberOrNull(at(wrongSide, 'entry'));
  return (
    <Note tone="bad" role="alert">
      {wrongSide && price !== null
        ? t(position.direction === 'long' ? 'positionsCard.stopAboveLong' : 'positionsCard.stopBelowShort', {
            stop: formatPrice(numberOrNull(at(wrongSide, 'sl'))),
            price: formatPrice(price),
          })
        : orderErrorMessage(error, position.exchange)}
    </Note>
  );
}
