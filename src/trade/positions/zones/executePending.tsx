import { numberOrNull } from '#base/numberOrNull';
import { heldNote } from '#blocks/orders/heldNote';
import { LiveFigure } from '#blocks/prices/LiveFigure';
import { keyMode } from '#core/data/keyMode';
import { newestPrice } from '#core/data/newestPrice';
import { executePendingSignalMutation } from '#core/data/signals';
import { positionsQuery } from '#core/data/trading/positions';
import { zonesQuery } from '#core/data/zones';
import { formatPrice } from '#core/format/prices';
import { lookUp } from '#core/query/lookUp';
import { queryClient } from '#core/query/queryClient';
import type { Question } from '#core/stores/questionStore';
import { passedExit } from '#engines/orders/passedExit';
import { isLiquidatedFirst, wayToStop } from '#engines/orders/safeLeverage';
import { translate } from '#i18n/catalogue';
import { toDirection } from '#records/units';
import type { Zone } from '#records/zones';
import { hasPriceRun } from '#trade/hasPriceRun';
import { targetsText } from './targetsText';

/** The service trades the signal as it is now. Another tab or device may have changed it since the list was loaded. */
async function asItIsNow(listed: Zone): Promise<Zone> {
  const signals = await lookUp(queryClient.fetchQuery({ ...zonesQuery({ kind: 'signal' }), staleTime: 0 }));
  return signals?.items?.find(({ id }) => id === listed.id) ?? listed;
}

export const executePending = {
  ...executePendingSignalMutation,
  async asks(listed: Zone): Promise<Question> {
    const [signal, positions] = await Promise.all([
      asItIsNow(listed),
      lookUp(queryClient.fetchQuery(positionsQuery())),
    ]);
    const { symbol, exchange, direction, leverage, entry, sl, tps, now_price } = signal;
    const side = toDirection(direction);
    const priceNow = () => newestPrice(symbol, exchange) ?? numberOrNull(now_price);
    const price = priceNow();
    const stop = numberOrNull(sl);
    const isStopTooLate =
      price !== null && stop !== null && isLiquidatedFirst(wayToStop(price, stop), Number(leverage ?? 1));
    const targets = (tps ?? []).flatMap((target) => numberOrNull(target) ?? []);
    return {
      title: translate('positionsCard.confirmExecuteTitle'),
      pair: symbol,
      side,
      fields: [
        { k: translate('positionsCard.kvExchange'), v: exchange },
        { k: translate('positionsCard.confirmFieldMode'), v: keyMode(exchange, 'user') },
        { k: translate('positionsCard.confirmFieldDirection'), v: direction, tone: side },
        { k: translate('positionsCard.confirmFieldLeverage'), v: `${leverage || 1}×` },
        { k: translate('positionsCard.confirmFieldEntryPlan'), v: formatPrice(entry) },
        { k: translate('positionsCard.confirmFieldSl'), v: formatPrice(sl), tone: 'danger' },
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
        isStopTooLate && translate('orderPanel.estLiqFirstTitle'),
      ].filter(Boolean),
      confirmLabel: translate('positionsCard.confirmExecuteLabel'),
      refusal() {
        const now = priceNow();
        const passed = now === null ? null : passedExit(side, now, { stop, targets });
        return passed && translate(passed.key);
      },
      isStillTrue: () => !hasPriceRun({ pair: symbol, exchange, price, stop }),
    };
  },
};
