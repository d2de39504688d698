import { cancelOrder, listOrders, listPositions } from '#core/api/trading';
import { errorCodeOf } from '#core/http/errorEnvelope';
import { toast } from '#core/stores/toastStore';
import { type ActionTextKey, actionText } from './actionText';
import { defineMutation } from './defineMutation';
import { defineQuery } from './defineQuery';
import { isTradingReady } from './isTradingReady';
import { realtimePoll } from './realtimePoll';

export const positionsQuery = (exchange?: string, source?: string) =>
  defineQuery({
    key: ['positions', exchange, source],
    fetch: (token) => listPositions(token, exchange, source),
    gate: isTradingReady,
    staleTime: 5_000,
    poll: realtimePoll,
    refetchOnWindowFocus: true,
    keepPrevious: true,
  });

export const ordersQuery = (status?: string, exchange?: string, pair?: string) =>
  defineQuery({
    key: ['orders', status, exchange, pair],
    fetch: (token) => listOrders(token, status, exchange, pair),
    gate: isTradingReady,
    staleTime: 5_000,
    poll: realtimePoll,
    refetchOnWindowFocus: true,
    keepPrevious: true,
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

export const cancelOrderMutation = defineMutation({
  request: (token, { orderId, symbol, exchange }: OrderToCancel) => cancelOrder(token, orderId, symbol, exchange),
  success: 'aksiUang.orderDibatalkan',
  reauth: 'aksiUang.reauthBatalkanOrder',
  treats(error) {
    const text = CANCEL_RACES.get(errorCodeOf(error));
    if (text) toast.warning(actionText(text));
    return text !== undefined;
  },
  failure: 'aksiUang.gagalBatalkanOrder',
  invalidatesAnyway: [['orders'], ['positions']],
});
