import { updateZoneMutation } from '#core/data/zones';
import { translate } from '#i18n/catalogue';
import type { ChangedZone } from '#records/zones';

/** The service takes a limit order that a bot looks after for a signal. */
export const changeLimit: typeof updateZoneMutation = {
  ...updateZoneMutation,
  success: ({ symbol }: ChangedZone) => translate('positionsCard.limitChanged', { pair: symbol }),
};
