import { updateZoneMutation } from '#core/data/zones';
import { translate } from '#i18n/catalogue';
import type { ChangedZone } from '#records/zones';

/** To the service, a limit order that a bot manages is a signal, so the toast needs a text of its own. */
export const changeLimit: typeof updateZoneMutation = {
  ...updateZoneMutation,
  success: ({ symbol }: ChangedZone) => translate('positionsCard.limitChanged', { pair: symbol }),
};
