import { executePendingSignal, parseSignalViaServer, previewSignal, submitManualSignal } from '#core/api/signals';
import { actionText } from '#core/query/actionText';
import { defineMutation } from '#core/query/defineMutation';

const TRADED = [['zones'], ['positions'], ['orders']];

export const sendManualSignalMutation = defineMutation({
  request: submitManualSignal,
  success({ mode, idempotent_replay }) {
    const told = actionText(mode === 'one-shot' ? 'aksiHasil.signalDieksekusi' : 'aksiHasil.signalTersimpan');
    return idempotent_replay ? `${told} (replay cached)` : told;
  },
  invalidates: TRADED,
  reauth: 'aksiBersama.reauthKirimSinyalManual',
  failure: 'aksiGagal.kirimSignal',
});

/** Who asks says how these two went. */
export const parseSignalMutation = defineMutation({ request: parseSignalViaServer });
export const previewSignalMutation = defineMutation({ request: previewSignal });

export const executePendingSignalMutation = defineMutation({
  request: executePendingSignal,
  success: ({ result }) => actionText('aksiBersama.pendingDieksekusi', { sym: result?.symbol ?? '' }),
  invalidates: TRADED,
  reauth: 'aksiBersama.reauthEksekusiSinyalPending',
  failure: 'aksiBersama.gagalEksekusiPending',
});
