/*
 * Turns the advanced settings of a grid into rows of name and text, and joins those rows into a
 * single line. A setting that is off gives no row, so callers need not check for it themselves.
 * The row names are also the middle part of the text keys by which the one-line version finds its
 * labels.
 */
import { isPositive } from '#base/isPositive';
import { formatDecimals } from '#core/format/decimals';
import { formatGridPrice } from '#core/format/gridTexts';
import type { GridSettings } from '#engines/bots/gridChoices';
import { translate } from '#i18n/catalogue';
import type { Fraction } from '#records/units';
import { GRID_ALLOCATION_KEYS } from './AllocationField';

interface AdvancedRow {
  /** Last part of the label's text key. */
  readonly name: string;
  readonly value: string;
  /**
   * Set for an allocation other than equal and for trailing down, and absent on the other rows.
   */
  readonly isRisk?: boolean;
}

/**
 * Takes a fraction, not a percentage: 0.05 gives "5.0%".
 */
export const percentText = (share: Fraction): string => `${formatDecimals(Number(share) * 100, 1)}%`;

/** Advanced settings that have an effect, as text. */
export function advancedRows(settings: GridSettings): readonly AdvancedRow[] {
  const { direction, allocation, multiplier, entryPrice, floor, stopFollows } = settings;
  // Settings for trailing stay in the form when the direction changes, but only long grids trail.
  const [trailingUp, trailingDown] = direction === 'long' ? [settings.trailingUp, settings.trailingDown] : [0, 0];
  // The names serve both as keys of the settings and as row names. A value that isn't positive
  // gives an empty list, which `flatMap` drops.
  const shares = (['stopLoss', 'takeProfit', 'trailingStop'] as const).flatMap((name) =>
    isPositive(Number(settings[name])) ? [{ name, value: percentText(settings[name]) }] : [],
  );
  // Used only if trailing down is above zero. Without a positive floor the middle entry is false
  // and is filtered out before joining, so 3 levels give "3", a separator and the text for the
  // stop.
  const down = [
    `${trailingDown}`,
    isPositive(floor) && `floor $${formatGridPrice(floor)}`,
    translate(stopFollows ? 'gridBuilder.trailingDownSlFollow' : 'gridBuilder.trailingDownSlFixed'),
  ];
  // The multiplier is shown only for custom allocation; under another mode a stored one is
  // ignored. With 1.5 the text ends in " 1.5×".
  const isOwn = allocation === 'custom' && isPositive(multiplier);
  const growth = translate(GRID_ALLOCATION_KEYS[allocation]) + (isOwn ? ` ${multiplier}×` : '');
  return [
    ...(allocation === 'equal' ? [] : [{ name: 'allocationMode', value: growth, isRisk: true }]),
    ...(isPositive(entryPrice) ? [{ name: 'entryTrigger', value: `$${formatGridPrice(entryPrice)}` }] : []),
    ...shares,
    ...(trailingUp > 0 ? [{ name: 'trailingUp', value: `${trailingUp}` }] : []),
    ...(trailingDown > 0 ? [{ name: 'trailingDown', value: down.filter(Boolean).join(' · '), isRisk: true }] : []),
  ];
}

/** "Stop loss 5.0% · Trailing up 3", empty if all are off. */
export const advancedText = (settings: GridSettings): string =>
  advancedRows(settings)
    .map(({ name, value }) => `${translate(`gridBuilder.${name}Label`)} ${value}`)
    .join(' · ');
