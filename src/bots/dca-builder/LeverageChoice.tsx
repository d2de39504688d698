/*
 * Lets the user switch a bot between no leverage, 2× and 3×, and shows below that what the choice
 * means. The component holds no state: a choice goes out through `act` and comes back as
 * `leverage`. The warning depends on the leverage alone, while the liquidation line depends on
 * `liqPct`.
 */
import { memo } from 'react';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { formatAdaptive } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction, Percent } from '#records/units';
import { FieldFrame } from '#ui/FieldFrame';
import { InfoBadge } from '#ui/InfoBadge';
import { Segmented } from '#ui/Segmented';
import type { DcaAct } from './dcaForm';

interface LeverageChoiceProps {
  /**
   * Null means no leverage. It is shown as 1×, and choosing 1× stores null again, not 1.
   */
  readonly leverage: number | null;
  /** Margin of each buy. */
  readonly amount: number;
  readonly direction: Direction;
  readonly liqPct: Percent | null;
  /**
   * Adds the price to the liquidation line. When null, the line has the percentage only; when
   * `liqPct` is null, this isn't read.
   */
  readonly liqPrice: number | null;
  readonly act: DcaAct;
}

/** Leverage of an existing bot. A value above the offered ones is shown and kept. */
export const LeverageChoice = memo(function LeverageChoice(props: LeverageChoiceProps) {
  const { leverage, amount, direction, liqPct, liqPrice, act } = props;
  const t = useTranslate();
  // A stored 5 matches no segment, but the label still says 5×, and it stays until the user
  // chooses.
  const times = leverage ?? 1;
  const worded = (key: string, values = {}) => t(forDirection(`dcaBuilder.${key}`, { direction }), values);
  const whole = (figure: number) => formatDecimals(figure, 0);
  // With an `amount` of 20 at 3×, the warning names a notional of 60 for a margin of 20.
  return (
    <div>
      <FieldFrame
        label={`${t('dcaBuilder.leverageLabel')}: ${times}×`}
        info={<InfoBadge about={t('dcaBuilder.leverageLabel')} text={t('dcaBuilder.leverageHint')} />}
      >
        {(control) => (
          <Segmented
            {...control}
            value={times}
            segments={[
              { value: 1, label: t('dcaBuilder.leverageOffOption') },
              { value: 2, label: '2×' },
              { value: 3, label: '3×' },
            ]}
            onChange={(chosen) => act(() => ({ leverage: chosen > 1 ? chosen : null }))}
          />
        )}
      </FieldFrame>
      {times > 1 && (
        <p className="hint wn">
          {worded('leverageWarnPre', { lev: times, notional: whole(amount * times), margin: whole(amount) })}
        </p>
      )}
      {liqPct !== null && (
        <p className="hint">
          <b className="dn">
            {worded('liqReadout', { drop: formatDecimals(Number(liqPct), 1) })}
            {liqPrice !== null && ` · ≈ $${formatAdaptive(liqPrice)}`}
          </b>{' '}
          {worded('liqNote')}
        </p>
      )}
    </div>
  );
});
