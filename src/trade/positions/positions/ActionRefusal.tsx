import { numberOrNull } from '#base/numberOrNull';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { formatPrice } from '#core/format/prices';
import type { ApiError } from '#core/http/apiError';
import { readApiError } from '#core/http/readApiError';
import { useTranslate } from '#i18n/useTranslate';
import type { Position } from '#records/trading';
import { Note } from '#ui/Note';
import { showRefusal } from '#ui/showRefusal';

interface ActionRefusalProps {
  readonly position: Position;
  readonly error: ApiError | null;
}

/** Says why nothing was changed, while the dialog stays open. */
export function ActionRefusal({ position, error }: ActionRefusalProps) {
  const t = useTranslate();
  const { code, details } = readApiError(error) ?? {};
  const price = numberOrNull(details?.entry);
  // A stop has to be beyond the current price, not beyond the position's entry.
  if (code !== 'SL_DIRECTION_INVALID' || price === null)
    return <RefusalNote error={error} exchange={position.exchange} />;
  return (
    <Note ref={showRefusal} tone="bad" role="alert">
      {t(position.direction === 'long' ? 'positionsCard.stopAboveLong' : 'positionsCard.stopBelowShort', {
        stop: formatPrice(numberOrNull(details?.sl)),
        price: formatPrice(price),
      })}
    </Note>
  );
}
