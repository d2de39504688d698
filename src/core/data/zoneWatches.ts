/*
 * Lists the price bands that are being watched and creates, switches or deletes such watches.
 * Lists are cached by status, and the mutations invalidate the shared first part of the key, so a
 * change refreshes the lists of all statuses.
 */
import { createZoneWatch, deleteZoneWatch, listZoneWatches, updateZoneWatch } from '#core/api/alerts';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { translate } from '#i18n/catalogue';
import type { NewZoneWatch } from '#records/alerts';

export const zoneWatchesQuery = (status?: string) =>
  defineQuery({
    key: ['zone-watch', status],
    fetch: (token) => listZoneWatches(token, status),
    staleTime: 30_000,
  });

export const createZoneWatchMutation = defineMutation({
  // The limits belong to the key, so two bands of one pair count as different requests.
  oneAtATime: ({ pair, exchange, zone_low, zone_high }: NewZoneWatch) => [pair, exchange, zone_low, zone_high],
  request: createZoneWatch,
  // Asking for a band that is already watched is a success too, with its own text.
  success: ({ already_existed }) =>
    translate(already_existed ? 'aksiBersama.zonaSudahDipantau' : 'aksiBersama.pantauZonaDibuat'),
  invalidates: [['zone-watch']],
  failure: 'aksiGagal.buatPantauZona',
});

interface ZoneWatchSwitch {
  readonly watchId: string;
  readonly enabled: boolean;
}

export const toggleZoneWatchMutation = defineMutation({
  request: (token, { watchId, enabled }: ZoneWatchSwitch) => updateZoneWatch(token, watchId, { enabled }),
  invalidates: [['zone-watch']],
  failure: 'aksiGagal.ubahPantauZona',
});
export const deleteZoneWatchMutation = defineMutation({
  oneAtATime: (id: string) => id,
  request: deleteZoneWatch,
  success: 'aksiBersama.pantauZonaDihapus',
  invalidates: [['zone-watch']],
  failure: 'aksiGagal.hapusPantauZona',
});
