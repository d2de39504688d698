import BigNumber from 'bignumber.js';
import { DAY } from '#base/durations';
import { toDecimalText } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import type { Account } from './createAccount';

/**
 * Adds a position and a trigger order as if the user had made them in the exchange's own application. `foresight` has
 * the prices to come, so that the order isn't triggered for days.
 */
export function tradeElsewhere(account: Account, foresight: Prices): void {
  const [wallet] = account.wallets();
  if (!wallet) return;
  const litecoin = pairNamed('LTCUSDT', wallet.exchange);
  account.addOrphan({ wallet, pair: litecoin, direction: 'long', quantity: new BigNumber(3), leverage: 2 });

  const pair = pairNamed('UNIUSDT', wallet.exchange);
  const now = account.now();
  const market = Math.max(account.priceOf(pair).toNumber(), foresight.between(pair, now, now + 11 * DAY).high);
  const level = (share: number) => toDecimalText(market * share, pair.priceDecimals);
  const order = {
    pair: pair.symbol,
    exchange: wallet.exchange,
    direction: 'long',
    type: 'limit',
    qty: toDecimalText(300 / market, pair.quantityDecimals),
    price: level(1.05),
    leverage: 3,
    sl_price: level(0.97),
    tp_price: level(1.25),
  } as const;
  account.place(order, { isTrigger: true, method: 'exchange' });
}
