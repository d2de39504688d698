import { at } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { isZeroPositionError } from '#core/data/trading/isZeroPositionError';
import { orderErrorMessage } from '#core/format/orderErrorMessage';
import { formatPrice } from '#core/format/prices';
import { isApiError } from '#core/http/apiError';
import { parseReauthRequired } from '#core/http/parseReauthRequired';
import { refusalDetails } from '#core/http/refusalDetails';
import { useTranslate } from '#i18n/useTranslate';
import type { Position } from '#records/trading';
import { Note } from '#ui/Note';

interface ActionRefusalProps {
  readonly position: Position;
  readonly error: unknown;
}

/** Why nothing was changed, for as long as the dialog stays open. What has a dialog or toast of its own is left to it. */
export function ActionRefusal({ position, error }: ActionRefusalProps) {
  const t = useTranslate();
  if (!isApiError(error) || parseReauthRequired(error) || isZeroPositionError(error)) return null;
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
