import { executePendingSignal, parseSignalViaServer, previewSignal, submitManualSignal } from '#core/api/signals';
import { actionText } from '#core/query/actionText';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import type { ManualSignalRequest } from '#records/signals';
import { askUntilListsChange } from './trading/askUntilListsChange';

const TRADED = [['zones'], ['positions'], ['orders']];

export const sendManualSignalMutation = defineMutation({
  oneAtATime: ({ symbol }: ManualSignalRequest) => symbol,
  wantsElse: areDifferent,
  request: submitManualSignal,
  success({ mode, idempotent_replay }) {
    const told = actionText(mode === 'one-shot' ? 'aksiHasil.signalDieksekusi' : 'aksiHasil.signalTersimpan');
    return idempotent_replay ? `${told} (replay cached)` : told;
  },
  invalidates: TRADED,
  reauth: 'aksiBersama.reauthKirimSinyalManual',
  lostAnswer: 'aksiUang.koneksiPutusSaatOrder',
  findOut: ({ symbol }) => askUntilListsChange(({ pair }) => pair === symbol),
  failure: 'aksiGagal.kirimSignal',
});

/** Who asks says how these two went. */
export const parseSignalMutation = defineMutation({ request: parseSignalViaServer });
export const previewSignalMutation = defineMutation({ request: previewSignal });

export const executePendingSignalMutation = defineMutation({
  oneAtATime: (id: string) => id,
  request: executePendingSignal,
  success: ({ result }) => actionText('aksiBersama.pendingDieksekusi', { sym: result?.symbol ?? '' }),
  invalidates: TRADED,
  reauth: 'aksiBersama.reauthEksekusiSinyalPending',
  lostAnswer: 'aksiUang.koneksiPutusSaatOrder',
  findOut: () => askUntilListsChange(() => true),
  failure: 'aksiBersama.gagalEksekusiPending',
});
