import { memo, useCallback } from 'react';
import { BreakerPanel } from '#bots/builder/BreakerPanel';
import { forDirection } from '#core/data/bots/forDirection';
import type { BreakerValues } from '#engines/bots/BreakerValues';
import { setBrakes, setFigures } from '#engines/bots/dcaActs';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction, Percent } from '#records/units';
import { DialedField } from '#ui/DialedField';
import { Figure } from '#ui/Figure';
import type { DcaAct } from './dcaForm';

/** Of the capital lock, where no balance bounds it. */
const [LEAST_LOCK, MOST_LOCK] = [10, 20_000];

interface BrakesProps {
  readonly brakes: BreakerValues;
  readonly stopLoss: Percent | null;
  readonly direction: Direction;
  readonly balance: number | null;
  readonly mostLock: number | null;
  /** The smallest drawdown that lets every averaging order fill. */
  readonly avgFullDdPct: number | null;
  readonly worstLossUsd: number | null;
  readonly act: DcaAct;
}

/** What ends a losing deal. */
export const Brakes = memo(function Brakes(props: BrakesProps) {
  const { brakes, stopLoss, direction, balance, mostLock, avgFullDdPct, worstLossUsd, act } = props;
  const t = useTranslate();
  const stop = Number(stopLoss);
  const hint = t(forDirection('dcaBuilder.hardSlHint', { direction }));
  const change = useCallback((part: Partial<BreakerValues>) => act(setBrakes(part)), [act]);
  const field = (
    <DialedField
      label={t('dcaBuilder.hardSlLabel')}
      help={hint}
      value={stop}
      min={0}
      max={90}
      ends={['0%', '90%']}
      onChange={(value) => act(setFigures({ stopLossPct: value || null }))}
    >
      <Figure text={stop > 0 ? `${direction === 'short' ? '+' : '−'}${stop}%` : t('dcaBuilder.hardSlOff')} />
    </DialedField>
  );
  return (
    <BreakerPanel
      values={brakes}
      onChange={change}
      capLock={{ min: Math.min(LEAST_LOCK, mostLock ?? LEAST_LOCK), max: mostLock ?? MOST_LOCK, balance }}
      avgFullDdPct={avgFullDdPct}
      worstLossUsd={worstLossUsd ?? (brakes.capLock * Number(brakes.maxDD)) / 100}
      hardStop={field}
      isStopSet={stop > 0}
    />
  );
});
