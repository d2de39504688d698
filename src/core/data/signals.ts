import { executePendingSignal, parseSignalViaServer, previewSignal, submitManualSignal } from '#core/api/signals';
import { aboutMarket } from '#core/format/aboutMarket';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { NotSent } from '#core/query/NotSent';
import { translate } from '#i18n/catalogue';
import type { ManualSignalRequest, ManualSignalResult, SignalPreviewRequest } from '#records/signals';
import type { Zone } from '#records/zones';
import { checkTerms, type ShownTerms } from './checkTerms';
import { priceRefusal } from './priceRefusal';
import { askUntilListsChange } from './trading/askUntilListsChange';

const TRADED = [['zones'], ['positions'], ['orders']];

export interface ShownSignal {
  readonly signal: ManualSignalRequest;
  /** Terms and price of the market when the user agreed. */
  readonly shown: ShownTerms & { readonly price: number };
}

/** Remarks on a saved signal: one of its entries has failed, or it has replaced another signal. Empty without any. */
export function signalRemarks({ result }: ManualSignalResult, { split_entries: isSplit }: ManualSignalRequest): string {
  const [fault] = result?.errors ?? [];
  const hasReplaced = [result, ...(result?.legs ?? [])].some((each) => (each?.replaced ?? []).length > 0);
  return [
    isSplit && fault && translate('orderPanel.splitLegFailed', { err: fault }),
    hasReplaced && translate('orderPanel.replacedZonaNote'),
  ]
    .filter(Boolean)
    .join(' ');
}

export const sendManualSignalMutation = defineMutation({
  oneAtATime: ({ signal }: ShownSignal) => signal.symbol,
  wantsElse: (first, second) => areDifferent(first.signal, second.signal),
  async request(token, { signal, shown }) {
    await checkTerms(shown);
    const { symbol: pair, sl: stop, mode } = signal;
    const refusal = mode === 'one-shot' ? priceRefusal({ ...shown, pair, stop }) : null;
    if (refusal) throw new NotSent(refusal);
    const answer = await submitManualSignal(token, signal);
    // Nothing was traded this time, and the first position may be closed by now.
    if (mode === 'one-shot' && answer.idempotent_replay) throw new NotSent(translate('orderPanel.signalRepeated'));
    return answer;
  },
  success(answer, { signal }) {
    const { mode, idempotent_replay } = answer;
    const told = translate(mode === 'one-shot' ? 'aksiHasil.signalDieksekusi' : 'aksiHasil.signalTersimpan');
    return idempotent_replay
      ? `${told} (replay cached)`
      : [told, signalRemarks(answer, signal)].filter(Boolean).join('. ');
  },
  invalidates: TRADED,
  reauth: 'aksiBersama.reauthKirimSinyalManual',
  about: ({ signal }, text) => `${signal.symbol}: ${text}`,
  lostAnswer: 'aksiUang.koneksiPutusSaatOrder',
  findOut: ({ signal }) => askUntilListsChange(({ pair }) => pair === signal.symbol),
  failure: 'aksiGagal.kirimSignal',
});

/** If this fails, the caller reads the text by other means. */
export const parseSignalMutation = defineMutation({ request: parseSignalViaServer });

/** `signal` is null while there is nothing to ask for. */
export const signalPreviewQuery = (signal: SignalPreviewRequest | null) =>
  defineQuery({
    key: ['signal', 'preview', signal],
    fetch: signal && ((token) => previewSignal(token, signal)),
    // A digit that is deleted and typed again needs no new request.
    staleTime: 5_000,
  });

export const executePendingSignalMutation = defineMutation({
  oneAtATime: ({ id }: Zone) => id,
  request: (token, { id }) => executePendingSignal(token, id),
  about: ({ symbol: pair, exchange }, text) => aboutMarket({ pair, exchange }, text),
  success: 'aksiBersama.pendingDieksekusi',
  // If the service refuses, the signal has probably traded by itself.
  invalidatesAnyway: TRADED,
  reauth: 'aksiBersama.reauthEksekusiSinyalPending',
  lostAnswer: 'aksiUang.koneksiPutusSaatOrder',
  findOut: () => askUntilListsChange(() => true),
  failure: 'aksiBersama.gagalEksekusiPending',
});
