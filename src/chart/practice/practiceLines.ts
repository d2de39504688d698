import { roundDecimal } from '#base/roundDecimal';
import { pricedLine } from '#chart/lines/pricedLine';
import type { PriceLine } from '#charting/PriceLines';
import { chartDecimals } from '#core/format/chartPrices';
import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';
import type { PracticeAccount, PracticeHolding, PracticeOrder } from '#engines/practice/practiceAccount';

/** The same in both themes, and different from those of real trades. */
const COLORS = {
  masuk: '#94a3b8',
  sl: '#ef4444',
  tp: '#22c55e',
  liq: '#f59e0b',
  limit: '#38bdf8',
  stop: '#a78bfa',
} as const;

/** Prices of an order that is not placed yet. */
interface Drafts {
  readonly entry: number | null;
  readonly sl: number | null;
  readonly tp: number | null;
}

const cursor = () => replayStore.getState().cursor;
const priceNow = () => practiceStore.getState().cursorPrice;

/** Rounds a dragged price to the decimals that the axis shows. */
const draggable = (drop: (price: number) => boolean): Partial<PriceLine> => ({
  allow: (price) => roundDecimal(price, chartDecimals(price)),
  drop,
});

/** The engine changes positions and orders in place, so `drop` uses their values at that moment. */
function positionLines(position: PracticeHolding, entryTitle: string): readonly PriceLine[] {
  const { openedBar, entry, sl, tp, liq } = position;
  const { setSlTp } = practiceStore.getState();
  // The next position must not inherit a line that is being dragged.
  const key = `position${openedBar}`;
  return [
    ...pricedLine(`${key}:sl`, sl, {
      color: COLORS.sl,
      dash: 'dashed',
      title: 'SL',
      ...draggable((price) => setSlTp(cursor(), price, position.tp, priceNow()).ok),
    }),
    ...pricedLine(`${key}:tp`, tp, {
      color: COLORS.tp,
      dash: 'dashed',
      title: 'TP',
      ...draggable((price) => setSlTp(cursor(), position.sl, price, priceNow()).ok),
    }),
    ...pricedLine(`${key}:entry`, entry, { color: COLORS.masuk, title: entryTitle }),
    ...pricedLine(`${key}:liq`, liq, { color: COLORS.liq, dash: 'dashed', title: 'Liq' }),
  ];
}

function orderLines(order: PracticeOrder): readonly PriceLine[] {
  const { id, type, side, price, sl, tp } = order;
  if (type === 'market' || price === null) return [];
  const { moveOrder, setSlTpOrder } = practiceStore.getState();
  return [
    ...pricedLine(id, price, {
      color: COLORS[type],
      dash: 'dotted',
      title: `${type === 'limit' ? 'Limit' : 'Stop'} ${side === 'long' ? 'L' : 'S'}`,
      ...draggable((to) => moveOrder(cursor(), id, to, priceNow()).ok),
    }),
    ...pricedLine(`${id}:sl`, sl, {
      color: COLORS.sl,
      dash: 'dotted',
      title: 'SL',
      ...draggable((to) => setSlTpOrder(cursor(), id, to, order.tp).ok),
    }),
    ...pricedLine(`${id}:tp`, tp, {
      color: COLORS.tp,
      dash: 'dotted',
      title: 'TP',
      ...draggable((to) => setSlTpOrder(cursor(), id, order.sl, to).ok),
    }),
  ];
}

const DRAFTS = [
  ['entry', 'Order', COLORS.limit],
  ['sl', 'SL', COLORS.sl],
  ['tp', 'TP', COLORS.tp],
] as const;

const draftLines = (drafts: Drafts): readonly PriceLine[] =>
  DRAFTS.flatMap(([kind, title, color]) =>
    pricedLine(`draft:${kind}`, drafts[kind], {
      color,
      dash: 'dotted',
      title,
      ...draggable((price) => {
        practiceStore.getState().setDraft({ [kind]: price });
        return true;
      }),
    }),
  );

/** Lines of the practice account. Of two lines equally near to a press, the first one is taken. */
export function practiceLines(
  { position, orders }: PracticeAccount,
  drafts: Drafts,
  entryTitle: string,
): readonly PriceLine[] {
  const pending = orders.filter(({ status }) => status === 'pending');
  if (!position && pending.length === 0) return draftLines(drafts);
  return [...(position ? positionLines(position, entryTitle) : []), ...pending.flatMap(orderLines)];
}
