/*
 * Offers the grid directions that the plan lists, each with its label, icon and tone, and sends
 * the chosen one through `act`. A neutral grid gets an extra hint on exchanges that run such grids
 * in hedge mode.
 */
import { ArrowDownRight, ArrowLeftRight, ArrowUpRight } from 'lucide-react';
import { memo } from 'react';
import { gridActs } from '#engines/bots/gridActs';
import type { GridDirection } from '#engines/bots/gridChoices';
import { useTranslate } from '#i18n/useTranslate';
import { EXCHANGES } from '#records/exchanges';
import { InfoBadge } from '#ui/InfoBadge';
import { Segmented } from '#ui/Segmented';
import type { GridAct } from './gridBuilderForm';

/**
 * Spread into the segments by direction, so each direction that can be offered needs an entry.
 * Neutral has no tone, as it leans neither way.
 */
const LOOKS = {
  long: { icon: ArrowUpRight, tone: 'bull' },
  neutral: { icon: ArrowLeftRight, tone: undefined },
  short: { icon: ArrowDownRight, tone: 'bear' },
} as const;

/**
 * The mapped type makes the compiler demand a key for each `GridDirection`. The lists of frozen
 * facts use these keys too.
 */
export const GRID_DIRECTION_KEYS: { readonly [Direction in GridDirection]: string } = {
  long: 'gridBuilder.directionLong',
  neutral: 'gridBuilder.directionNeutral',
  short: 'gridBuilder.directionShort',
};

interface DirectionChoiceProps {
  readonly direction: GridDirection;
  readonly directions: readonly GridDirection[];
  /**
   * Must be the key used in `EXCHANGES`, not the display name. An unknown exchange just shows no
   * hint.
   */
  readonly exchange: string;
  readonly act: GridAct;
}

export const DirectionChoice = memo(function DirectionChoice(props: DirectionChoiceProps) {
  const { direction, directions, exchange, act } = props;
  const t = useTranslate();
  const label = t('gridBuilder.directionLabel');
  return (
    <div className="direction-choice">
      <span className="lab">{label}</span>
      <InfoBadge about={label} text={t('gridBuilder.infoDirection')} />
      <Segmented
        label={label}
        look="direction"
        value={direction}
        onChange={(next) => act(gridActs.set({ direction: next }))}
        segments={directions.map((value) => ({ value, label: t(GRID_DIRECTION_KEYS[value]), ...LOOKS[value] }))}
      />
      {direction === 'neutral' && EXCHANGES.get(exchange)?.neutralGrids === 'in hedge mode' && (
        <p className="hint">{t('gridBuilder.neutralBinanceAccountNote')}</p>
      )}
    </div>
  );
});
