/*
 * Lists the waiting orders and the latest closed trades, with a balance curve and totals below the
 * trades. `PracticeRecord` reads the store and hands its data to two sections, each drawn only if
 * it has something to show. Orders are cancelled singly or all together through one function, and
 * a press on a trade takes the replay to the bar where it was closed. The button that resets the
 * wallet stays even when both lists are empty.
 */
import { ArrowRight, X } from 'lucide-react';
import { useStore } from 'zustand';
import { cancelPracticeOrders } from '#chart-tools/practice/practiceOrder';
import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';
import type { PracticeAccount, PracticeOrder, PracticeTrade } from '#engines/practice/practiceAccount';
import { equityCurve, practiceStats } from '#engines/practice/practiceStats';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { PracticeEquityCurve } from './PracticeEquityCurve';
import { formatPracticePrice, formatPracticeResult } from './practiceFigures';
import { practiceLineToggles } from './practiceLineToggles';

/**
 * Limits only the list; the curve and the totals are given the whole account.
 */
const SHOWN_TRADES = 8;

/**
 * The letter tells the side as well, so it doesn't depend on seeing the colour.
 */
const SideLetter = ({ of: side }: { readonly of: Direction }) => (
  <b className={side === 'long' ? 'up' : 'dn'}>{side === 'long' ? 'L' : 'S'}</b>
);

/** Waiting orders, and the past trades of the account. */
export function PracticeRecord() {
  const t = useTranslate();
  const practice = useStore(practiceStore);
  const { account } = practice;
  // From the same function as in the bar, so both work with the same waiting orders.
  const { pending } = practiceLineToggles(practice);
  return (
    // Without a tab stop the list can't be scrolled by keyboard.
    // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls
    <div className="record scroll" tabIndex={0}>
      {pending.length > 0 && <PendingOrders orders={pending} />}
      {account && account.trades.length > 0 && <Trades account={account} />}
      <footer>
        <Button size="sm" look="quiet" onClick={() => practice.resetWallet()}>
          {t('replayPaper.resetDompet')}
        </Button>
        <p>{t('replayPaper.batas')}</p>
      </footer>
    </div>
  );
}

/**
 * Expects at least one order, since its heading and button are drawn in any case. The button in
 * the heading cancels the orders of this render, the one in a row just its own.
 */
function PendingOrders({ orders }: { readonly orders: readonly PracticeOrder[] }) {
  const t = useTranslate();
  return (
    <section>
      <h3>
        {t('replayPaper.orderNunggu')}
        <Button
          size="sm"
          look="quiet"
          about={t('replayPaper.orderNunggu')}
          onClick={() => cancelPracticeOrders(orders)}
        >
          {t('replayPaper.batalOrder')}
        </Button>
      </h3>
      <ul>
        {orders.map((order) => {
          // Anything that isn't a stop is named a limit.
          const type = t(order.type === 'stop' ? 'replayPaper.stop' : 'replayPaper.limit');
          // The type lets an order have no price, and 0 stands in for it to keep the formatter on
          // numbers.
          const price = formatPracticePrice(order.price ?? 0);
          // The cancel button's label includes type and price, because several rows would
          // otherwise have buttons with the same name for a screen reader.
          return (
            <li key={order.id}>
              <span>{type}</span>
              <SideLetter of={order.side} />
              <span className="n">{price}</span>
              <IconButton
                icon={X}
                label={`${t('replayPaper.batalOrder')} ${type} ${price}`}
                onClick={() => cancelPracticeOrders([order])}
              />
            </li>
          );
        })}
      </ul>
    </section>
  );
}

function Trades({ account }: { readonly account: PracticeAccount }) {
  const t = useTranslate();
  // `winrate` is a share, so it is multiplied by 100 and rounded for display: 0.625 becomes 63%.
  const { count, winrate, pnlTotal } = practiceStats(account);
  // The replay store is read at the press and not subscribed to, so a moving cursor doesn't render
  // this list through it.
  const jumpTo = ({ closedBar }: PracticeTrade) => replayStore.getState().lookAt(closedBar);
  // Takes the end of the array and turns it around, so the trade added last comes first: of 10
  // trades, those at index 9 down to 2. With fewer than 8, all are shown. `reverse` works in
  // place, but `slice` has made a copy before it, so the store's own array keeps its order.
  return (
    <section>
      <h3>{t('replayPaper.riwayat')}</h3>
      <ul>
        {account.trades
          .slice(-SHOWN_TRADES)
          .reverse()
          .map((trade) => (
            <li key={trade.id}>
              <button
                type="button"
                className="trade"
                title={t('replayPaper.lompatKeBar')}
                onClick={() => jumpTo(trade)}
              >
                <SideLetter of={trade.side} />
                <span className="n">
                  {formatPracticePrice(trade.entry)}
                  <span className="vh"> to </span>
                  <Icon of={ArrowRight} size="s" />
                  {formatPracticePrice(trade.exit)}
                </span>
                <small>{trade.cause.toUpperCase()}</small>
                <span className={trade.pnl < 0 ? 'n dn' : 'n up'}>{formatPracticeResult(trade.pnl)}</span>
              </button>
            </li>
          ))}
      </ul>
      <PracticeEquityCurve points={equityCurve(account)} />
      <p className="stats">
        <span>
          {t('replayPaper.trade')}: <b className="n">{count}</b>
        </span>
        <span>
          {t('replayPaper.winrate')}: <b className="n">{Math.round(winrate * 100)}%</b>
        </span>
        <span>
          {t('replayPaper.hasil')}: <b className={pnlTotal < 0 ? 'n dn' : 'n up'}>{formatPracticeResult(pnlTotal)}</b>
        </span>
      </p>
    </section>
  );
}
