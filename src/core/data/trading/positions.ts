import { closePositionPartial, listPositions, moveStopToBreakEven, updatePositionSlTp } from '#core/api/trading';
import { isTradingReady } from '#core/data/isTradingReady';
import { realtimePoll } from '#core/data/realtimePoll';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import type { SlTpPatch } from '#records/trading';
import type { DecimalText } from '#records/units';
import { handleZeroPositionError } from './handleZeroPositionError';
import { repeatWhileBusy } from './repeatWhileBusy';
import type { PositionRow } from './settlingStore';
import { positionsView } from './settlingViews';

export const positionsQuery = (exchange?: string, source?: string) =>
  defineQuery<readonly PositionRow[]>({
    key: ['positions', exchange, source],
    fetch: (token) => listPositions(token, exchange, source),
    gate: isTradingReady,
    staleTime: 5_000,
    poll: realtimePoll,
    refetchOnWindowFocus: true,
    keepPrevious: true,
    view: positionsView(exchange, source),
  });

interface PartToClose {
  readonly positionId: string;
  readonly qty: DecimalText;
}

export const partialCloseMutation = defineMutation({
  request: (token, { positionId, qty }: PartToClose) =>
    repeatWhileBusy(() => closePositionPartial(token, positionId, qty)),
  success: 'aksiBersama.partialCloseBerhasil',
  invalidates: [['positions'], ['orders'], ['pnl', 'today'], ['profile', 'equity-summary']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats: handleZeroPositionError,
  failure: 'aksiGagal.partialClose',
});

export const moveStopToBreakEvenMutation = defineMutation({
  request: moveStopToBreakEven,
  success: 'aksiBersama.slKeBreakEven',
  invalidates: [['positions']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats: handleZeroPositionError,
  failure: 'aksiGagal.slKeBreakEven',
});

interface StopsToChange {
  readonly positionId: string;
  readonly patch: SlTpPatch;
}

export const updateSlTpMutation = defineMutation({
  request: (token, { positionId, patch }: StopsToChange) => updatePositionSlTp(token, positionId, patch),
  success: 'aksiBersama.slTpDiperbarui',
  invalidates: [['positions']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats: handleZeroPositionError,
  failure: 'aksiGagal.updateSlTp',
});
