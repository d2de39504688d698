/*
 * Shows how far the levels lie apart, as a price and as the text from gridSpacingText, beside a
 * choice of the spacing mode. The range and count only feed the display; the mode is the one thing
 * changed here, through `act`.
 */
import { memo } from 'react';
import { formatGridPrice, gridSpacingText } from '#core/format/gridTexts';
import { gridActs } from '#engines/bots/gridActs';
import { GRID_SPACINGS, type GridSpacing } from '#engines/bots/gridChoices';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { Select } from '#ui/overlays/Select';
import type { GridAct } from './gridBuilderForm';

/**
 * The mapped type requires a label key for each spacing, so a new mode can't be left without one.
 */
const NAMES: { readonly [Spacing in GridSpacing]: string } = {
  geometric: 'gridBuilder.spacingModeGeometric',
  arithmetic: 'gridBuilder.spacingModeArithmetic',
};

interface SpacingRowProps {
  readonly low: number;
  readonly high: number;
  readonly count: number;
  readonly spacing: GridSpacing;
  readonly act: GridAct;
}

/** Distance between the levels, in dollars and in percent. */
export const SpacingRow = memo(function SpacingRow({ low, high, count, spacing, act }: SpacingRowProps) {
  const t = useTranslate();
  // Rules out a zero count and an empty or reversed range; the step then has no text. 100 to 200
  // with 10 grids gives $10. The division ignores `spacing`, so for a geometric grid this is the
  // average step.
  const hasGrid = high > low && low > 0 && count > 0;
  return (
    <div className="some spacing-row">
      <span>
        <span className="lab">{t('gridBuilder.spacingLabel')}</span>{' '}
        <Figure className="m" text={hasGrid ? `$${formatGridPrice((high - low) / count)}` : null} />
      </span>
      <span>
        <span className="lab">{t('gridBuilder.perFillLabel')}</span>{' '}
        <Figure className="m" text={gridSpacingText(low, high, count, spacing)} />
      </span>
      <span className="end">
        <SpacingChoice spacing={spacing} act={act} />
      </span>
    </div>
  );
});

/**
 * Choosing arithmetic sets both trailing settings to 0 in the same action, so there is no moment
 * with arithmetic spacing and trailing on. Switching back doesn't restore them. For other choices
 * the spread of `false` adds nothing.
 */
const SpacingChoice = memo(function SpacingChoice({ spacing, act }: Pick<SpacingRowProps, 'spacing' | 'act'>) {
  const t = useTranslate();
  // Trailing works with geometric spacing only.
  const choose = (next: GridSpacing) =>
    act(gridActs.set({ spacing: next, ...(next === 'arithmetic' && { trailingUp: 0, trailingDown: 0 }) }));
  return (
    <Select
      aria-label={t('gridBuilder.spacingModeLabel')}
      value={spacing}
      onChange={choose}
      choices={GRID_SPACINGS.map((value) => ({ value, label: t(NAMES[value]) }))}
    />
  );
});
