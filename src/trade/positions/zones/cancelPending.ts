/*
 * Extends the cancel mutation with the question that describes what will be cancelled.
 */
import { cancelZoneMutation } from '#core/data/zones';
import { translate } from '#i18n/catalogue';
import { toDirection } from '#records/units';
import type { Zone } from '#records/zones';
import { bandText } from './bandText';

export const cancelPending = {
  ...cancelZoneMutation,
  // Texts are translated when the question is built, not when the module loads. The band and
  // timeframe are included to tell apart several zones on one pair.
  asks: (zone: Zone) => ({
    title: translate(
      zone.kind === 'zone' ? 'positionsCard.confirmCancelZoneTitle' : 'positionsCard.confirmCancelSignalTitle',
    ),
    pair: zone.symbol,
    side: toDirection(zone.direction),
    fields: [{ k: translate('positionsCard.colRange'), v: bandText(zone) }],
    consequences: [translate('positionsCard.confirmCancelZoneConsequence')],
    confirmLabel: translate('positionsCard.confirmCancelPending'),
    cancelLabel: translate('positionsCard.confirmBackLabel'),
  }),
};
