/*
 * Lets the user set the bot's capital by typing, by sliding or by taking a share of the available
 * balance. All three ways end in the same `capital` change sent through `act`, but slider and
 * share buttons clamp their amount first, while a typed value is passed on as it is and judged by
 * `fault`. Below the dial the capital is compared with the available amount, and a warning appears
 * once it takes up nearly the whole balance.
 */
import { memo } from 'react';
import { roundDecimal } from '#base/roundDecimal';
import type { TypedNumber } from '#base/TypedNumber';
import { TypedDial } from '#bots/builder/TypedDial';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { gridActs } from '#engines/bots/gridActs';
import { MOST_CAPITAL } from '#engines/bots/gridFaults';
import { plain } from '#engines/bots/gridForm';
import type { GridPlan } from '#engines/bots/gridPlan';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import type { GridAct } from './gridBuilderForm';

/**
 * Slider positions are rounded to this step and clamped afterwards: 149 gives 100, while 30 rounds
 * to 0 and is lifted to 1.
 */
const STEP = 100;
const SHARES = [25, 50, 100];
/** From this percentage of the balance on, little is left for fees and price moves. */
const NEARLY_ALL = 90;

/**
 * Keeps an amount from 1 to `MOST_CAPITAL`. A share of a tiny balance can therefore come out
 * larger than the share itself: 25% of $2 is $0.50, which becomes $1.
 */
const within = (capital: number) => Math.min(MOST_CAPITAL, Math.max(1, capital));
/**
 * `whole` must be above zero, which both callers check first. Results over 999 are cut to a fixed
 * text, so a capital of 1500 against 100 available reads `>999` and not 1500.
 */
const percentOf = (part: number, whole: number, decimals: number) => {
  const percent = (part / whole) * 100;
  return percent > 999 ? '>999' : formatDecimals(percent, decimals);
};

interface CapitalPartProps {
  readonly capital: TypedNumber;
  readonly perLevel: number;
  readonly fault: GridPlan['faults']['capital'];
  /**
   * Null while unknown. Null and zero both disable the share buttons and hide the percentage.
   */
  readonly available: number | null;
  readonly balance: number | null;
  readonly market: string;
  readonly act: GridAct;
}

/** Field for the bot's capital, with the available balance. */
export const CapitalPart = memo(function CapitalPart(props: CapitalPartProps) {
  const { capital, perLevel, fault, available, balance, market, act } = props;
  const t = useTranslate();
  const set = (next: TypedNumber) => act(gridActs.set({ capital: next }));
  const used = plain(capital);
  // A capital of 900 against a balance of 1000 is 90% and already warns. The null check comes
  // first, and it also lets TypeScript treat `balance` as a number where the warning is drawn.
  const isNearlyAll = balance !== null && balance > 0 && (used / balance) * 100 >= NEARLY_ALL;
  return (
    <>
      <TypedDial
        label={t('gridBuilder.capitalLabel')}
        help={t('gridBuilder.infoCapital')}
        unit="$"
        off="0"
        value={capital}
        fault={fault}
        onChange={set}
        onSlide={(next) => set(within(Math.round(next / STEP) * STEP))}
        min={0}
        max={MOST_CAPITAL}
        step={STEP}
        ends={['$1', formatUsd(MOST_CAPITAL, 0)]}
        note={`${formatUsd(perLevel)} ${t('gridBuilder.perLevelLabel')}`}
      />
      <div className="some">
        <span>
          <span className="lab">{t('gridBuilder.availableLabel')}</span>{' '}
          <Figure className="m" text={available === null ? null : formatUsd(available)} />
        </span>
        {available !== null && available > 0 && (
          <span className={classes('lab n', used > available && 'dn')}>
            {t('gridBuilder.usesBalance', { pct: percentOf(used, available, 1) })}
          </span>
        )}
        <Shares available={available} market={market} act={act} />
      </div>
      {isNearlyAll && (
        <p className="sm wn">
          {t('gridBuilder.capitalNearBalance', { pct: percentOf(used, balance, 0), exchange: market })}
        </p>
      )}
    </>
  );
});

const Shares = memo(function Shares({
  available,
  market,
  act,
}: Pick<CapitalPartProps, 'available' | 'market' | 'act'>) {
  const t = useTranslate();
  // Multiplies by the whole percentage and divides by 100 after `Math.floor`, which rounds down to
  // full cents: 25% of 123.45 is 3086.25, then 3086, then 30.86. Rounding to 6 decimals first
  // removes floating point noise. 4.35 × 100 gives 434.99999999999994, which would otherwise lose
  // a cent.
  const shareOf = (pct: number) => Math.floor(roundDecimal((available ?? 0) * pct, 6)) / 100;
  return (
    <span className="end row">
      {SHARES.map((pct) => (
        <Button
          key={pct}
          size="sm"
          disabled={!available}
          title={t('gridBuilder.pctOfBalanceTitle', { pct, exchange: market })}
          onClick={() => act(gridActs.set({ capital: within(shareOf(pct)) }))}
        >
          {`${pct}%`}
        </Button>
      ))}
    </span>
  );
});
