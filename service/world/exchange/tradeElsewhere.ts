import BigNumber from 'bignumber.js';
import { toDecimalText } from '#records/units';
import { pairNamed } from '#service/prices/pairs';
import type { Account } from './createAccount';

/**
 * Some trade in the exchange's own application too: there is a position then that nobody here opened, and an order of a
 * kind that is not offered here. Both are far enough from their ends to be there for days.
 */
export function tradeElsewhere(account: Account): void {
  const [wallet] = account.wallets();
  if (!wallet) return;
  const litecoin = pairNamed('LTCUSDT', wallet.exchange);
  account.addOrphan({ wallet, pair: litecoin, direction: 'long', quantity: new BigNumber(3), leverage: 2 });

  const pair = pairNamed('UNIUSDT', wallet.exchange);
  const market = account.priceOf(pair).toNumber();
  const level = (share: number) => toDecimalText(market * share, pair.priceDecimals);
  const order = {
    pair: pair.symbol,
    exchange: wallet.exchange,
    direction: 'long',
    type: 'limit',
    qty: toDecimalText(300 / market, pair.quantityDecimals),
    price: level(1.15),
    leverage: 3,
    sl_price: level(1.05),
    tp_price: level(1.35),
  } as const;
  account.place(order, { isTrigger: true, method: 'exchange' });
}
