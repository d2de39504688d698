/*
 * Draws two blocks of the same build, one for the target and one for the stop, each with its mode,
 * price and a line of details. Modes and typed values come from `form`, while the prices and
 * amounts shown come from the calculated `order`; edits go back through `change`. A level set by
 * hand gets a price field, an automatic one with a custom factor gets a field for that factor, and
 * other modes get no field.
 */
import { ArrowDownRight, ArrowUpRight } from 'lucide-react';
import type { ReactNode } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { formatPrice } from '#core/format/prices';
import { handyStep } from '#engines/orders/handyStep';
import { useTranslate } from '#i18n/useTranslate';
import { signOf } from '#records/units';
import { Figure } from '#ui/Figure';
import { type Drawing, Icon } from '#ui/Icon';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import { StopMode, TargetMode } from './levelModes';
import type { TradeDesk } from './useTradeDesk';

interface LevelProps {
  readonly name: 'TP' | 'SL';
  readonly icon: Drawing;
  readonly info: string;
  readonly infoLabel: string;
  /** Choice of how the level is found. */
  readonly select: ReactNode;
  readonly price: number | null;
  /** Amount and distance of the level, or what is missing for it. */
  readonly meta: string;
  readonly children: ReactNode;
}

/**
 * Shared frame of both levels. `name` is shown and also picks the CSS class, and `children` is the
 * field of the current mode, if it has one.
 */
function Level({ name, icon, info, infoLabel, select, price, meta, children }: LevelProps) {
  return (
    <div className={name === 'TP' ? 'tp' : 'sl'}>
      <div className="level-head">
        <span className="level-name">
          <Icon of={icon} size="s" />
          {name}
        </span>
        <InfoBadge text={info} label={infoLabel} />
        {select}
      </div>
      <Figure className="level-price" text={formatPrice(price)} />
      <Figure className="level-meta" text={meta} />
      {children}
    </div>
  );
}

/** Distance from the entry in percent. */
const awayPct = (price: number | null, entry: number) =>
  price === null || !(entry > 0) ? null : (Math.abs(price - entry) / entry) * 100;

/**
 * Null as soon as one part is missing, so that callers can fall back to another text. The sign
 * goes before both parts: '+' with a percentage of 2 ends in "+2.00%".
 */
const amounts = (sign: '+' | '−', usd: number | null, pct: number | null) =>
  usd === null || pct === null ? null : `${sign}$${formatDecimals(usd)} · ${sign}${pct.toFixed(2)}%`;

/** Take profit and stop loss: typed, or calculated from the risk and the market's range. */
export function TpSlBlock(desk: TradeDesk) {
  const t = useTranslate();
  const { form, change, order, livePrice, range } = desk;
  const { stop, target, direction } = form;
  const { entry, riskUsd, rewardUsd } = order;
  // Sign of the direction; it lets the formulas below serve both long and short.
  const away = signOf(direction);
  // Example price for an empty field, at a fraction of the entry. With an entry of 100 and a sign
  // of 1, 0.02 gives "102.00" and -0.03 gives "97.00"; with a sign of -1 they give "98.00" and
  // "103.00". Entries below 1 use the order's own decimals, as two would be too coarse.
  const usual = (fraction: number) =>
    entry > 0 ? (entry * (1 + away * fraction)).toFixed(entry < 1 ? order.decimals : 2) : '—';
  // A distance without a sign; `isTargetAhead` decides which one the hint puts before it.
  const targetPct = awayPct(order.target, entry);
  // The product is positive when the target lies on the winning side: for a sign of -1, an entry
  // of 100 and a target of 90 it is -1 × -10 = 10, so the hint reads "+10.00%". A missing target
  // counts as the entry, but then there is no hint.
  const isTargetAhead = away * ((order.target ?? entry) - entry) >= 0;
  // Depends on the stop distance too, so a stop price without a distance gives neither a hint nor
  // an amount.
  const stopPct = order.stopDistance === null ? null : awayPct(order.stop, entry);

  // A typed target is just marked as such. An automatic one shows reward and distance, or, while
  // one of them is unknown, a text for the custom mode or a dash.
  function targetMeta(): string {
    if (!target.isAuto) return t('orderPanel.byHand');
    const custom = target.reward === 'custom' ? t('orderPanel.tpCustomRr') : '—';
    return amounts('+', rewardUsd, targetPct) ?? custom;
  }
  // Goes from the most to the least that is known: loss and distance, then the market's range,
  // then a text for the custom mode or a dash.
  function stopMeta(): string {
    if (!stop.isAuto) return t('orderPanel.byHand');
    const known = amounts('−', riskUsd, stopPct);
    if (known) return known;
    // Must come before the test for null: undefined means that the range is still being computed,
    // and it would pass that test and be formatted as a number.
    if (range === undefined) return t('orderPanel.slAtrComputing');
    if (range !== null) return `ATR(14) ${formatDecimals(range, 4)}`;
    return stop.ranges === 'custom' ? t('orderPanel.slCustomAtr') : '—';
  }

  return (
    <div className="tpsl">
      <Level
        name="TP"
        icon={ArrowUpRight}
        info={t('orderPanel.tpInfo')}
        infoLabel={t('orderPanel.tpInfoAria')}
        price={order.target}
        meta={targetMeta()}
        select={<TargetMode isAuto={target.isAuto} reward={target.reward} change={change} />}
      >
        {!target.isAuto && (
          <NumberField
            label={t('orderPanel.tpPriceLabel')}
            unit="USDT"
            keepsUnclear
            near={livePrice}
            step={handyStep(entry)}
            off={usual(0.02)}
            hint={targetPct === null ? undefined : `${isTargetAhead ? '+' : '−'}${targetPct.toFixed(2)}%`}
            value={target.price}
            onChange={(price) => change({ target: { price } })}
          />
        )}
        {target.isAuto && target.reward === 'custom' && (
          <NumberField
            label={t('orderPanel.tpRewardLabel')}
            unit="RR"
            keepsUnclear
            off="2.5"
            min={0.1}
            max={10}
            step={0.1}
            value={target.ownReward}
            onChange={(ownReward) => change({ target: { ownReward } })}
          />
        )}
      </Level>
      <Level
        name="SL"
        icon={ArrowDownRight}
        info={t('orderPanel.slInfo')}
        infoLabel={t('orderPanel.slInfoAria')}
        price={order.stop}
        meta={stopMeta()}
        select={<StopMode isAuto={stop.isAuto} ranges={stop.ranges} change={change} />}
      >
        {!stop.isAuto && (
          <NumberField
            label={t('orderPanel.slPriceLabel')}
            unit="USDT"
            keepsUnclear
            near={livePrice}
            step={handyStep(entry)}
            off={usual(-0.03)}
            hint={stopPct === null ? undefined : `−${stopPct.toFixed(2)}%`}
            value={stop.price}
            onChange={(price) => change({ stop: { price } })}
          />
        )}
        {stop.isAuto && stop.ranges === 'custom' && (
          <NumberField
            label={t('orderPanel.slRangesLabel')}
            unit="× ATR"
            keepsUnclear
            off="1.5"
            min={0.1}
            max={5}
            step={0.1}
            value={stop.ownRanges}
            onChange={(ownRanges) => change({ stop: { ownRanges } })}
          />
        )}
      </Level>
    </div>
  );
}
