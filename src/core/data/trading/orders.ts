import type { QueryKey } from '@tanstack/react-query';
import { at } from '#base/jsonText';
import { cancelOrder, computeStopLoss, listOrders, listRejectedLimits, previewTrade } from '#core/api/trading';
import { withParts } from '#core/api/withParts';
import { isTradingReady } from '#core/data/isTradingReady';
import { realtimePoll } from '#core/data/realtimePoll';
import { aboutMarket } from '#core/format/aboutMarket';
import { readApiError } from '#core/http/readApiError';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { ComputeSlRequest, Order, OrderDraft } from '#records/trading';
import { ORDERS_LIST } from './listsOnScreen';
import { type OrderRows, ordersView } from './settlingViews';

export const ordersQuery = (status?: string, exchange?: string, pair?: string) => ({
  ...defineQuery<OrderRows>({
    key: ['orders', status, exchange, pair],
    fetch: (token) => withParts(listOrders(token, status, exchange, pair), 'data'),
    gate: isTradingReady,
    staleTime: 5_000,
    poll: realtimePoll,
    refetchOnWindowFocus: true,
    keepPrevious: true,
    view: ordersView(status, exchange, pair),
  }),
  meta: ORDERS_LIST,
});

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

type Market = Pick<OrderDraft, 'pair' | 'exchange'>;

/**
 * Keeps an old answer only for the same market. Figures for another pair must not be shown here, let alone ordered
 * with.
 */
const askedFor =
  (market: Market | null) =>
  ([, , asked]: QueryKey) =>
    market !== null && at(asked, 'pair') === market.pair && at(asked, 'exchange') === market.exchange;

/**
 * Read with `useTradePreview`. An order that is sized by its risk changes with each price, so answers are dropped soon:
 * those of a day would fill the memory.
 */
export const tradePreviewQuery = (draft: OrderDraft | null) =>
  defineQuery({
    key: ['trade', 'preview', draft],
    fetch: draft && (async (token) => ({ draft, answer: await previewTrade(token, draft) })),
    keepMs: 60_000,
    poll: 10_000,
  });

export const computeSlQuery = (body: ComputeSlRequest | null) =>
  defineQuery({
    key: ['trade', 'compute-sl', body],
    fetch: body && ((token) => computeStopLoss(token, body)),
    staleTime: 15_000,
    poll: 30_000,
    keepPrevious: askedFor(body),
  });

/** A bot was faster, or the outcome is unknown: another try would not help in either case. */
const CANCEL_RACES: ReadonlyMap<string | null | undefined, string> = new Map([
  ['BATAL_BOT_KEBURU_NEMBAK', 'aksiUang.orderKeburuDitembak'],
  ['BATAL_TIDAK_PASTI', 'aksiUang.orderBatalTidakPasti'],
]);

export const cancelOrderMutation = defineMutation({
  oneAtATime: ({ id }: Order) => id,
  request: (token, { id, pair, exchange }) => cancelOrder(token, id, pair, exchange),
  success: 'aksiUang.orderDibatalkan',
  reauth: 'aksiUang.reauthBatalkanOrder',
  about: aboutMarket,
  treats(error, order) {
    const text = CANCEL_RACES.get(readApiError(error)?.code);
    if (text) toast.warning(aboutMarket(order, translate(text)));
    return text !== undefined;
  },
  failure: 'aksiUang.gagalBatalkanOrder',
  invalidatesAnyway: [['orders'], ['positions']],
});
