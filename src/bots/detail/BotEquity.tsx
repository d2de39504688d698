/*
 * Draws the small curve beside the key figures, with a heading and one summary number. For grid
 * bots it follows the balance and sums it up as a percentage; for DCA bots it adds up the margin
 * put in. Both prepare plain numbers, oldest first, and leave the layout to one shared component.
 */
import type { ReactNode } from 'react';
import { isPositive } from '#base/isPositive';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { dealLeverage } from '#engines/bots/dealLeverage';
import { useTranslate } from '#i18n/useTranslate';
import { Curve } from '#ui/Curve';
import { Figure } from '#ui/Figure';
import type { DcaPage, GridPage } from './BotPage';

/** Curve of a grid bot's balance after each of its trades. */
export function GridEquity({ trades }: Pick<GridPage, 'trades'>) {
  const t = useTranslate();
  // Trades arrive newest first, so they are reversed for the curve. `filter` has already made a
  // new array, so `reverse` leaves the page's own list alone. Dropping balances that aren't
  // positive also keeps zero out of the division below.
  const values = trades
    .map(({ balance }) => balance)
    .filter(isPositive)
    .reverse();
  const [first = 0, last = 0] = [values[0], values.at(-1)];
  // From 1000 to 1050 is (1050 / 1000 − 1) × 100 = 5. A single balance has no change, so the
  // heading switches and the figure gets null.
  const change = values.length > 1 ? (last / first - 1) * 100 : null;
  return (
    <Shown
      title={t(change === null ? 'botDetail.equity.grid.curveHead' : 'botDetail.equity.grid.head')}
      figure={
        <Figure text={change === null ? null : `${formatDecimals(change)}%`} className={last >= first ? 'up' : 'dn'} />
      }
      values={values}
      empty={t('botDetail.equity.grid.empty')}
    />
  );
}

/** Curve of the total margin of a DCA bot's buys. */
export function DcaEquity({ bot, fills }: Pick<DcaPage, 'bot' | 'fills'>) {
  const t = useTranslate();
  let spent = 0;
  // Relies on fills being oldest first, as each value is the total so far.
  const values = fills.map(({ usd_spent }) => {
    // Dividing by the leverage turns position size into margin: $100 at leverage 4 adds $25.
    spent += usd_spent / dealLeverage(bot);
    return spent;
  });
  const isKnown = values.length > 1;
  return (
    <Shown
      title={t(isKnown ? 'botDetail.equity.dca.head' : 'botDetail.equity.dca.headShort')}
      figure={<Figure text={isKnown ? formatUsd(spent) : null} />}
      values={values}
      empty={t('botDetail.equity.dca.empty')}
    />
  );
}

interface ShownProps {
  readonly title: string;
  readonly figure: ReactNode;
  readonly values: readonly number[];
  readonly empty: string;
}

/**
 * The title is also the curve's accessible label. The tone is fixed, so a falling balance shows in
 * the figure's colour, not in the curve's.
 */
const Shown = ({ title, figure, values, empty }: ShownProps) => (
  <section className="bot-equity">
    <header>
      <span className="mu">{title}</span>
      <b>{figure}</b>
    </header>
    <Curve values={values} height={60} tone="bull" label={title} empty={empty} />
  </section>
);
