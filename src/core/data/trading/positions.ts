import { closePositionPartial, listPositions, moveStopToBreakEven, updatePositionSlTp } from '#core/api/trading';
import { isTradingReady } from '#core/data/isTradingReady';
import { realtimePoll } from '#core/data/realtimePoll';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import type { SlTpPatch } from '#records/trading';
import type { DecimalText } from '#records/units';
import { askUntilListsChange } from './askUntilListsChange';
import { handleZeroPositionError } from './handleZeroPositionError';
import { POSITIONS_LIST } from './listsOnScreen';
import { repeatWhileBusy } from './repeatWhileBusy';
import type { PositionRow } from './settlingStore';
import { positionsView } from './settlingViews';

export const positionsQuery = (exchange?: string, source?: string) => ({
  ...defineQuery<readonly PositionRow[]>({
    key: ['positions', exchange, source],
    fetch: (token) => listPositions(token, exchange, source),
    gate: isTradingReady,
    staleTime: 5_000,
    poll: realtimePoll,
    refetchOnWindowFocus: true,
    keepPrevious: true,
    view: positionsView(exchange, source),
  }),
  meta: POSITIONS_LIST,
});

interface PartToClose {
  readonly positionId: string;
  readonly qty: DecimalText;
}

export const partialCloseMutation = defineMutation({
  oneAtATime: ({ positionId }: PartToClose) => positionId,
  wantsElse: areDifferent,
  request: (token, { positionId, qty }) => repeatWhileBusy(() => closePositionPartial(token, positionId, qty)),
  success: 'aksiBersama.partialCloseBerhasil',
  invalidates: [['positions'], ['orders'], ['pnl', 'today'], ['profile', 'equity-summary']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats: handleZeroPositionError,
  failure: 'aksiGagal.partialClose',
  findOut: ({ positionId }) => askUntilListsChange(({ id }) => id === positionId),
});

export const moveStopToBreakEvenMutation = defineMutation({
  oneAtATime: (positionId: string) => positionId,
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
  oneAtATime: ({ positionId }: StopsToChange) => positionId,
  wantsElse: areDifferent,
  request: (token, { positionId, patch }) => updatePositionSlTp(token, positionId, patch),
  success: 'aksiBersama.slTpDiperbarui',
  invalidates: [['positions']],
  reauth: 'aksiUang.reauthAksiPosisi',
  treats: handleZeroPositionError,
  failure: 'aksiGagal.updateSlTp',
});
