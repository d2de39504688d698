/*
 * Edits the limits that stop a bot, without keeping any state of its own. Values come in through
 * `values`, and each control reports just the fields it changed through `onChange`, so the owner
 * has to merge them into the rest. `BreakerPanel` lays out the controls and works out the notes;
 * the memoised parts below it get single values instead of the whole object, so a change to one
 * limit leaves the others unrendered.
 */
import { Shield } from 'lucide-react';
import { memo, type ReactNode } from 'react';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { type BreakerValues, brakesOff } from '#engines/bots/BreakerValues';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { DialedField } from '#ui/DialedField';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { InfoBadge } from '#ui/InfoBadge';
import { Note } from '#ui/Note';
import { Select } from '#ui/overlays/Select';
import { Segmented } from '#ui/Segmented';
import './breakerPanel.css';

/**
 * The panel is memoised with a shallow comparison, so `capLock` and `hardStop` also have to keep
 * their identity between renders for it to be skipped.
 */
interface BreakerPanelProps {
  readonly values: BreakerValues;
  /** Gets the changed values. Must stay the same function, or the panel renders with every key typed in the form. */
  readonly onChange: (change: Partial<BreakerValues>) => void;
  /** Missing for grid bots: their capital lock follows from the capital. */
  readonly capLock?: Pick<CapLockProps, 'min' | 'max' | 'balance'>;
  /** Smallest drawdown limit that lets every averaging order fill. */
  readonly avgFullDdPct?: number | null;
  /** Null while unknown; undefined hides the line. */
  readonly worstLossUsd?: number | null;
  /** Field for the hard stop loss, a `DialedField`. */
  readonly hardStop?: ReactNode;
  /**
   * Matters only together with `hardStop`: the warning that nothing protects the bot appears if
   * that field is present, no stop is set and both brakes are off.
   */
  readonly isStopSet?: boolean;
}

/**
 * Feeds both the choices of the select and their explanations, so an action added here appears in
 * both. `value` is what ends up in `maxDDAction`; the other two are translation keys.
 */
const ACTIONS = [
  { value: 'close', label: 'breaker.actionCloseLabel', does: 'breaker.actionCloseDesc' },
  { value: 'pause', label: 'breaker.actionPauseLabel', does: 'breaker.actionPauseDesc' },
  { value: 'cancel', label: 'breaker.actionCancelLabel', does: 'breaker.actionCancelDesc' },
  { value: 'off', label: 'breaker.actionOffLabel', does: 'breaker.actionOffDesc' },
];
/**
 * Upper end of the drawdown field, in percent, and also the number that the note names when
 * averaging would need more than the field allows.
 */
const MOST_DRAWDOWN = 90;
/**
 * Upper ends of the daily loss field. The keys are the values of `dailyLossMode`, because
 * `DailyLoss` looks its limit up by mode.
 */
const MOST_LOSS = { usd: 500, pct: 90 } as const;
/** Daily loss limits above this, in dollars, are shown as a warning. */
const HIGH_LOSS = 300;

/** Circuit breakers of a bot: drawdown, daily loss, capital lock. */
export const BreakerPanel = memo((props: BreakerPanelProps) => {
  const { values, onChange, capLock, avgFullDdPct, worstLossUsd, hardStop, isStopSet } = props;
  const t = useTranslate();
  const { maxDD, maxDDAction, dailyLossMode, dailyLoss, dailyLossPct } = values;
  // Both flags come from the same helper, so that the intro, the warning and the drawdown note
  // agree on what counts as off.
  const { ddOff, dailyOff } = brakesOff(values);

  // Tells whether the drawdown limit leaves room for every averaging order. If they need 35%, a
  // limit of 40 gives `avgFull` and one of 20 gives `avgNeed` with 35. If they need 120%, no limit
  // up to 90 is enough, and `avgNeedOver` names 90.
  function drawdownNote(): string | null {
    // A missing, null or zero requirement gives no note, and neither does a drawdown brake that is
    // off.
    if (ddOff || !avgFullDdPct) return null;
    // Equal counts as enough: a limit of exactly 35 lets orders that need 35% fill.
    if (Number(maxDD) >= avgFullDdPct) return t('breaker.avgFull');
    return avgFullDdPct <= MOST_DRAWDOWN
      ? t('breaker.avgNeed', { n: avgFullDdPct })
      : t('breaker.avgNeedOver', { n: MOST_DRAWDOWN });
  }
  return (
    <section className="part breaker-panel">
      <header>
        <Icon of={Shield} />
        <h2>{t('breaker.titleRisk')}</h2>
        <p className="hint">{t(ddOff ? 'breaker.introDdOff' : 'breaker.intro')}</p>
      </header>
      {hardStop && !isStopSet && ddOff && dailyOff && <Note tone="warn">{t('breaker.armedNone')}</Note>}
      <div className="duo">
        {hardStop}
        <DialedField
          label={t('breaker.maxDdLabel')}
          help={t(capLock ? 'breaker.maxDd' : 'breaker.maxDdGrid')}
          value={Number(maxDD)}
          min={1}
          max={MOST_DRAWDOWN}
          unit="%"
          note={drawdownNote()}
          onChange={(to) => onChange({ maxDD: to })}
        />
        <DailyLoss
          mode={dailyLossMode}
          value={dailyLossMode === 'pct' ? Number(dailyLossPct) : dailyLoss}
          onChange={onChange}
        />
        {capLock && <CapLock {...capLock} value={values.capLock} onChange={onChange} />}
      </div>
      <Breach action={maxDDAction} onChange={onChange} />
      {worstLossUsd !== undefined && (
        <p className="worst">
          {t('breaker.worstCaseLoss')}{' '}
          <Figure text={worstLossUsd === null ? null : `−${formatUsd(worstLossUsd)}`} result={-1} />
        </p>
      )}
    </section>
  );
});

interface BreachProps {
  readonly action: string;
  readonly onChange: BreakerPanelProps['onChange'];
}

/** Choice of the action at the drawdown limit. */
const Breach = memo(({ action, onChange }: BreachProps) => {
  const t = useTranslate();
  return (
    <div className="breach">
      <span className="lab">{t('breaker.onBreach')}</span>
      <InfoBadge label={t('breaker.actionInfo')} text={<Explained />} />
      <Select
        aria-label={t('breaker.onBreach')}
        choices={ACTIONS.map(({ value, label }) => ({ value, label: t(label) }))}
        value={action}
        onChange={(to) => onChange({ maxDDAction: to })}
      />
    </div>
  );
});

/**
 * A component of its own, so that it can be handed to `InfoBadge` as an element and call
 * `useTranslate` itself.
 */
function Explained() {
  const t = useTranslate();
  return (
    <ul className="breach-actions">
      {ACTIONS.map(({ value, label, does }) => (
        <li key={value}>
          <b>{t(label)}</b> {t(does)}
        </li>
      ))}
    </ul>
  );
}

interface DailyLossProps {
  readonly mode: BreakerValues['dailyLossMode'];
  readonly value: number;
  readonly onChange: BreakerPanelProps['onChange'];
}

/**
 * Dollars and percent are stored in separate fields. The slider writes to the field of the current
 * mode, and the switch changes only `dailyLossMode`, so the amount of the other mode is still
 * there when the user switches back.
 */
const DailyLoss = memo(({ mode, value, onChange }: DailyLossProps) => {
  const t = useTranslate();
  const isPercent = mode === 'pct';
  const most = isPercent ? `${MOST_LOSS.pct}%` : `$${MOST_LOSS.usd}`;
  // Only dollars are marked, and only above the threshold: at $350 the label `$500` gets the class
  // `dn`, at exactly $300 it stays plain.
  const end = !isPercent && value > HIGH_LOSS ? <span className="dn">{most}</span> : most;
  return (
    <div>
      <DialedField
        label={t('breaker.dailyLossLabel')}
        help={t('breaker.dailyLoss')}
        value={value}
        min={0}
        max={MOST_LOSS[mode]}
        step={isPercent ? 0.5 : 5}
        unit={isPercent ? '%' : '$'}
        ends={[t('breaker.mati'), end]}
        note={t(isPercent ? 'breaker.fromDayStartEquity' : 'breaker.realizedLossPerDay')}
        onChange={(to) => onChange(isPercent ? { dailyLossPct: to } : { dailyLoss: to })}
      />
      <Segmented
        label={t('breaker.dailyLossLabel')}
        segments={[
          { value: 'usd', label: t('breaker.modeUsd') },
          { value: 'pct', label: t('breaker.equitySuffix') },
        ]}
        value={mode}
        onChange={(to) => onChange({ dailyLossMode: to })}
      />
    </div>
  );
});

/**
 * The panel's own `capLock` prop supplies the limits and the balance; value and callback are added
 * by the panel.
 */
interface CapLockProps {
  readonly min: number;
  readonly max: number;
  /** Balance that the lock is compared with: of the exchange, or of the paper bot. */
  readonly balance: number | null;
  readonly value: number;
  readonly onChange: BreakerPanelProps['onChange'];
}

/**
 * Percentages of the balance, offered as buttons while the balance is known and above zero.
 */
const SHARES = [25, 50, 100];

const CapLock = memo(({ min, max, balance, value, onChange }: CapLockProps) => {
  const t = useTranslate();
  // Typed amounts and the buttons both pass through here, so neither can leave the range. With a
  // balance of 1,010, the 25% button asks for 252 after rounding down; a `min` of 300 raises that
  // to 300.
  const change = (to: number) => onChange({ capLock: Math.min(max, Math.max(min, to)) });
  function note(): string {
    // Written as a negation so that NaN, like zero, reads as no cap.
    if (!(value > 0)) return t('botDetail.config.dca.noCap');
    // A lock of 250 on a balance of 1,000 reads 25%. A null or zero balance can't be divided by,
    // so the note then explains the ceiling instead.
    return balance
      ? t('breaker.percentBalance', { pct: formatDecimals((value / balance) * 100, 0) })
      : t('breaker.capLockCeiling');
  }
  return (
    <div>
      <DialedField
        label={t('breaker.capLockLabel')}
        help={t('breaker.capLock')}
        value={value}
        min={min}
        max={max}
        unit="$"
        ends={[formatUsd(min, 0), formatUsd(max, 0)]}
        note={note()}
        onChange={change}
      />
      {balance !== null && balance > 0 && (
        <div className="shares">
          {SHARES.map((pct) => (
            <Button
              key={pct}
              size="sm"
              title={t('breaker.percentOfBotBalance', { pct })}
              onClick={() => change(Math.floor((balance * pct) / 100))}
            >
              {pct}%
            </Button>
          ))}
        </div>
      )}
    </div>
  );
});
