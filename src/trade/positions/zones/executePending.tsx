/*
 * Executes a waiting signal at once, after a question that shows its current terms. First asks
 * reads the signal afresh, remembers its terms and price in the asked map and builds the question.
 * Later request reads the signal again and goes ahead only if the terms are the same and the price
 * gives no reason to refuse. A stop on the way is thrown as NotSent with a translated text. The
 * order matters: without an earlier asks for the same id, request always refuses.
 */
import { numberOrNull } from '#base/numberOrNull';
import { heldNote } from '#blocks/orders/heldNote';
import { LiveFigure } from '#blocks/prices/LiveFigure';
import { keyMode } from '#core/data/keyMode';
import { newestPrice } from '#core/data/newestPrice';
import { priceRefusal } from '#core/data/priceRefusal';
import { executePendingSignalMutation } from '#core/data/signals';
import { positionsQuery } from '#core/data/trading/positions';
import { zonesQuery } from '#core/data/zones';
import { formatPrice } from '#core/format/prices';
import { lookUp } from '#core/query/lookUp';
import { mustKnow } from '#core/query/mustKnow';
import { NotSent } from '#core/query/NotSent';
import { queryClient } from '#core/query/queryClient';
import { readAgain } from '#core/query/readAgain';
import type { Question } from '#core/stores/questionStore';
import { passedExit } from '#engines/orders/passedExit';
import { loweredLeverage, wayToStop } from '#engines/orders/safeLeverage';
import { translate } from '#i18n/catalogue';
import { toDirection } from '#records/units';
import type { Zone } from '#records/zones';
import { targetsText } from './targetsText';

/** Terms and price in the last question about each signal, by the signal's id. */
const asked = new Map<string, { readonly terms: string; readonly price: number | null }>();

/** Everything that decides how a signal is traded. */
const termsOf = (signal: Zone) =>
  [signal.exchange, signal.direction, signal.leverage, signal.entry, signal.sl, signal.tps].join();

/**
 * Prefers the newest known price over the one stored in the record, which may be as old as the
 * last load. Null means that neither is known.
 */
const priceOf = ({ symbol, exchange, now_price }: Zone) => newestPrice(symbol, exchange) ?? numberOrNull(now_price);

/** The service trades the signal as it is now. Another device may have changed it since the list was loaded. */
async function asItIsNow({ id }: Zone): Promise<Zone> {
  const signals = await mustKnow(readAgain(zonesQuery({ kind: 'signal' })).then(({ items }) => items));
  const signal = signals.find((each) => each.id === id);
  // A signal that has left the list can't be traded any more, so both asks and request end here.
  if (!signal) throw new NotSent(translate('positionsCard.signalGone'));
  return signal;
}

export const executePending = {
  ...executePendingSignalMutation,
  async asks(listed: Zone): Promise<Question> {
    // The two reads don't depend on each other and run side by side. Positions are needed only for
    // the note in the consequences.
    const [signal, positions] = await Promise.all([
      asItIsNow(listed),
      lookUp(queryClient.fetchQuery(positionsQuery())),
    ]);
    const { symbol, exchange, direction, leverage, entry, sl, tps, now_price } = signal;
    const side = toDirection(direction);
    const price = priceOf(signal);
    const stop = numberOrNull(sl);
    // A leverage of null or 0 is treated as 1.
    const chosen = leverage || 1;
    // Without a price or a stop the way to the stop is unknown, so the chosen leverage is shown as
    // it is. If 20 is lowered to 12, the field reads "≈ 12×"; otherwise it reads "20×".
    const opensWith = price === null || stop === null ? chosen : loweredLeverage(wayToStop(price, stop), chosen);
    // An unreadable target becomes an empty array, which flatMap drops, so only numbers remain.
    const targets = (tps ?? []).flatMap((target) => numberOrNull(target) ?? []);
    // Asking again about the same signal overwrites the entry, so request compares with the latest
    // question.
    asked.set(signal.id, { terms: termsOf(signal), price });
    return {
      title: translate('positionsCard.confirmExecuteTitle'),
      pair: symbol,
      side,
      fields: [
        { k: translate('positionsCard.kvExchange'), v: exchange },
        { k: translate('confirmDanger.fieldMode'), v: keyMode(exchange, 'user') },
        { k: translate('positionsCard.kvArah'), v: direction, tone: side },
        { k: translate('confirmDanger.fieldLeverage'), v: `${opensWith < chosen ? '≈ ' : ''}${opensWith}×` },
        { k: translate('positionsCard.confirmFieldEntryPlan'), v: formatPrice(entry) },
        { k: translate('confirmDanger.fieldStopLoss'), v: formatPrice(sl), tone: 'danger' },
        { k: translate('positionsCard.confirmFieldTp'), v: targetsText(signal) },
        {
          k: translate('positionsCard.confirmFieldNowPrice'),
          v: <LiveFigure pair={symbol} exchange={exchange} known={now_price} />,
        },
      ],
      consequences: [
        translate('positionsCard.confirmExecuteConsequence1'),
        translate('positionsCard.confirmExecuteConsequence2'),
        heldNote(positions, { pair: symbol, exchange, direction: side }),
      ].filter(Boolean),
      confirmLabel: translate('positionsCard.confirmExecuteLabel'),
      // Reads the price anew at each call, against the stop and targets that the question shows.
      // An unknown price gives no refusal.
      refusal() {
        const now = priceOf(signal);
        const passed = now === null ? null : passedExit(side, now, { stop, targets });
        return passed && translate(passed.key);
      },
    };
  },
  async request(token: string | null, listed: Zone) {
    const told = asked.get(listed.id);
    const signal = await asItIsNow(listed);
    // If the stop was 4.5 in the question and is 4.6 now, the strings differ and nothing is sent.
    // A missing entry fails too, which is why told.price can be read below.
    if (told?.terms !== termsOf(signal)) throw new NotSent(translate('positionsCard.signalChanged'));
    const { symbol: pair, exchange, sl } = signal;
    // Weighs the price shown in the question against the price now, using the stop just read.
    const refusal = priceRefusal({ pair, exchange, price: told.price, stop: numberOrNull(sl) }, priceOf(signal));
    if (refusal) throw new NotSent(refusal);
    // Sends the signal just read, not the listed one, which may be out of date.
    return executePendingSignalMutation.request(token, signal);
  },
};
