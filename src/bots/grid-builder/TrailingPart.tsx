/*
 * Draws the trailing section of the grid form: one dial for each direction and, once the downward
 * dial is above zero, a choice for the stop and a field for the floor price. It keeps no state of
 * its own. Values come in with `settings`, and each change goes out through `act` as a
 * `gridActs.set` that names just the changed setting. Both dials share one set of props, so they
 * are locked and explained together.
 */
import { formatDecimals } from '#core/format/decimals';
import { gridActs } from '#engines/bots/gridActs';
import type { GridSettings } from '#engines/bots/gridChoices';
import type { GridFaults } from '#engines/bots/gridFaults';
import { plain } from '#engines/bots/gridForm';
import { handyStep } from '#engines/orders/handyStep';
import { useTranslate } from '#i18n/useTranslate';
import { DialedField } from '#ui/DialedField';
import { FieldFrame } from '#ui/FieldFrame';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import { Segmented } from '#ui/Segmented';
import type { GridAct } from './gridBuilderForm';

/**
 * Right end of both dials, used as the limit and as the text beside it.
 */
const MOST_LEVELS = 10;

interface TrailingPartProps {
  readonly settings: GridSettings;
  /**
   * Compared with the capital in the form. The note below the downward dial shows only if this is
   * the larger of the two, so equal amounts show nothing.
   */
  readonly capLock: number;
  /**
   * Shown at the floor field, but held back while the floor is 'unclear', so that an unfinished
   * entry isn't also reported as a fault.
   */
  readonly floorFault: GridFaults['floor'];
  /** Market price; null while unknown. */
  readonly near: number | null;
  readonly act: GridAct;
}

/** Number of levels that a long grid follows the price out of its range, up and down. */
export function TrailingPart({ settings, capLock, floorFault, near, act }: TrailingPartProps) {
  const { trailingUp, trailingDown, spacing, floor, stopFollows } = settings;
  const t = useTranslate();
  const capital = plain(settings.capital);
  // Any other spacing locks both dials and shows the reason as their note. The stored numbers are
  // not reset here, so the fields for the floor and the stop still depend on `trailingDown` alone.
  const canTrail = spacing === 'geometric';
  // Zero reads as off, with the same text that marks the left end of the dials.
  const levels = (n: number) => (n > 0 ? t('gridBuilder.trailingValue', { n }) : t('gridBuilder.offState'));
  // Spread into both dials before their own props. `note` is false when trailing is possible,
  // which leaves the dials without a note.
  const dial = {
    min: 0,
    max: MOST_LEVELS,
    ends: [t('gridBuilder.offState'), `${MOST_LEVELS}`] as const,
    disabled: !canTrail,
    note: !canTrail && t('gridBuilder.spacingArithNoTrailing'),
  };
  return (
    <>
      <DialedField
        {...dial}
        label={t('gridBuilder.trailingUpLabel')}
        help={t('gridBuilder.infoTrailingUp')}
        value={trailingUp}
        onChange={(next) => act(gridActs.set({ trailingUp: next }))}
      >
        {levels(trailingUp)}
      </DialedField>
      <div className="stack">
        <DialedField
          {...dial}
          label={t('gridBuilder.trailingDownLabel')}
          help={t('gridBuilder.infoTrailingDown')}
          value={trailingDown}
          onChange={(next) => act(gridActs.set({ trailingDown: next }))}
        >
          {levels(trailingDown)}
        </DialedField>
        {capLock > capital && (
          <p className="hint">
            {t('gridBuilder.autoCapLockNote', { lock: formatDecimals(capLock), capital: formatDecimals(capital, 0) })}
          </p>
        )}
      </div>
      {trailingDown > 0 && (
        <>
          <FieldFrame
            label={t('gridBuilder.trailingDownSlLabel')}
            info={<InfoBadge about={t('gridBuilder.trailingDownSlLabel')} text={t('gridBuilder.infoTrailingDownSl')} />}
          >
            {(control) => (
              <Segmented
                {...control}
                value={stopFollows ? 'follow' : 'fixed'}
                onChange={(next) => act(gridActs.set({ stopFollows: next === 'follow' }))}
                segments={[
                  { value: 'fixed', label: t('gridBuilder.trailingDownSlFixed') },
                  { value: 'follow', label: t('gridBuilder.trailingDownSlFollow') },
                ]}
              />
            )}
          </FieldFrame>
          <NumberField
            label={t('gridBuilder.trailingDownFloorLabel')}
            info={
              <InfoBadge
                about={t('gridBuilder.trailingDownFloorLabel')}
                text={t('gridBuilder.infoTrailingDownFloor')}
              />
            }
            unit="$"
            off={t('gridBuilder.trailingDownFloorOff')}
            keepsUnclear
            near={near ?? 0}
            step={handyStep(floor)}
            error={floor !== 'unclear' && floorFault && t(floorFault.key, floorFault.values)}
            value={floor}
            onChange={(next) => act(gridActs.set({ floor: next }))}
          />
        </>
      )}
    </>
  );
}
