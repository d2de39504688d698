/*
 * Reads positions, orders and rejected limits, asks for previews and stop losses, and changes
 * positions and orders that already exist. Both main lists lose their gaps before they are cached,
 * pass through a view of the settling rows, and are polled at the pace of `realtimePoll`: 30
 * seconds while events arrive, otherwise 5. The mutations do not edit these lists but invalidate
 * them by the first part of their keys, whatever the filters. Their errors go to `treats` first,
 * which catches the cases that need a text of their own.
 */
import {
  cancelOrder,
  closePositionPartial,
  computeStopLoss,
  listOrders,
  listPositions,
  listRejectedLimits,
  moveStopToBreakEven,
  previewTrade,
  updatePositionSlTp,
} from '#core/api/trading';
import { errorCodeOf } from '#core/http/errorEnvelope';
import { toast } from '#core/stores/toastStore';
import type { ComputeSlRequest, OrderDraft, SlTpPatch } from '#records/trading';
import type { DecimalText } from '#records/units';
import { type ActionTextKey, actionText } from './actionText';
import { defineMutation } from './defineMutation';
import { defineQuery } from './defineQuery';
import { handleZeroPositionError } from './handleZeroPositionError';
import { isTradingReady } from './isTradingReady';
import { realtimePoll } from './realtimePoll';
import { repeatWhileBusy } from './repeatWhileBusy';
import type { PositionRow } from './settlingStore';
import { type OrderRows, ordersView, positionsView } from './settlingViews';

/** Placing an order and closing a position have files of their own. */

/** A gap in a list must not take the other rows with it. */
const withoutGaps = <Row>(rows: readonly Row[]) => rows.filter((row) => row !== null);

/**
 * The filters are part of the key, so each combination is cached separately. The view must get the
 * same filters as the request.
 */
export const positionsQuery = (exchange?: string, source?: string) =>
  defineQuery<readonly PositionRow[]>({
    key: ['positions', exchange, source],
    fetch: async (token) => withoutGaps(await listPositions(token, exchange, source)),
    gate: isTradingReady,
    staleTime: 5_000,
    poll: realtimePoll,
    refetchOnWindowFocus: true,
    keepPrevious: true,
    view: positionsView(exchange, source),
  });

export const ordersQuery = (status?: string, exchange?: string, pair?: string) =>
  defineQuery<OrderRows>({
    key: ['orders', status, exchange, pair],
    // Only the rows are replaced; the other fields of the page are kept as they came.
    async fetch(token) {
      const page = await listOrders(token, status, exchange, pair);
      return { ...page, data: withoutGaps(page.data) };
    },
    gate: isTradingReady,
    staleTime: 5_000,
    poll: realtimePoll,
    refetchOnWindowFocus: true,
    keepPrevious: true,
    view: ordersView(status, exchange, pair),
  });

/**
 * The key begins with 'orders', so each mutation that invalidates the orders refetches this list
 * too. Periods of 24 and 48 hours are cached apart.
 */
export const rejectedLimitsQuery = (hours = 48) =>
  defineQuery({
    key: ['orders', 'rejected-limits', hours],
    fetch: (token) => listRejectedLimits(token, hours),
    gate: isTradingReady,
    staleTime: 15_000,
    poll: 30_000,
    refetchOnWindowFocus: true,
    keepPrevious: true,
  });

/** Give it a draft that has stayed the same for a moment: every other one is another question. */
export const tradePreviewQuery = (draft: OrderDraft | null) =>
  defineQuery({
    key: ['trade', 'preview', draft],
    fetch: draft && ((token) => previewTrade(token, draft)),
    poll: 10_000,
    keepPrevious: true,
  });

/**
 * Without a body there is nothing to fetch. Keys are compared by content, so an equal body finds
 * the cached answer even if it is a new object.
 */
export const computeSlQuery = (body: ComputeSlRequest | null) =>
  defineQuery({
    key: ['trade', 'compute-sl', body],
    fetch: body && ((token) => computeStopLoss(token, body)),
    staleTime: 15_000,
    poll: 30_000,
    keepPrevious: true,
  });

interface PartToClose {
  readonly positionId: string;
  /**
   * Text, since a number could change the quantity by rounding: 0.1 + 0.2 gives
   * 0.30000000000000004.
   */
  readonly qty: DecimalText;
}

export const partialCloseMutation = defineMutation({
  // The request is passed as a function, because each new try needs a new call; a rejected promise
  // stays rejected.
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

interface OrderToCancel {
  readonly orderId: string;
  readonly symbol: string;
  readonly exchange?: string;
}

/** A bot was faster, or nobody can tell: neither is a failure that another try would mend. */
const CANCEL_RACES: ReadonlyMap<string | null, ActionTextKey> = new Map([
  ['BATAL_BOT_KEBURU_NEMBAK', 'aksiUang.orderKeburuDitembak'],
  ['BATAL_TIDAK_PASTI', 'aksiUang.orderBatalTidakPasti'],
]);

/**
 * The lists are refetched after a refusal too: an order that was filled before the cancellation
 * has left the orders and may now be a position.
 */
export const cancelOrderMutation = defineMutation({
  request: (token, { orderId, symbol, exchange }: OrderToCancel) => cancelOrder(token, orderId, symbol, exchange),
  success: 'aksiUang.orderDibatalkan',
  reauth: 'aksiUang.reauthBatalkanOrder',
  // True means that the error has been dealt with here. BATAL_TIDAK_PASTI, for example, shows its
  // warning and returns true. An unlisted code, or null for an error without one, finds no text,
  // so this returns false and the general failure text applies.
  treats(error) {
    const text = CANCEL_RACES.get(errorCodeOf(error));
    if (text) toast.warning(actionText(text));
    return text !== undefined;
  },
  failure: 'aksiUang.gagalBatalkanOrder',
  invalidatesAnyway: [['orders'], ['positions']],
});
