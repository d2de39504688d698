/*
 * Chooses how a bot leaves its position and, unless it just holds, at which percentage. Mode and
 * value travel together: both controls call `setExit` with the pair, each filling in the half that
 * it doesn't change.
 */
import { memo } from 'react';
import { setExit } from '#engines/bots/dcaActs';
import { useTranslate } from '#i18n/useTranslate';
import type { Percent } from '#records/units';
import { FieldFrame } from '#ui/FieldFrame';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import type { DcaAct } from './dcaForm';

/**
 * Percentage used wherever the plan has none: as the shown value, as the replacement for an
 * emptied field and as the value sent along with a new mode. All three must agree, or the field
 * would show another figure than the one that is set.
 */
const USUAL_EXIT = 20;

interface ExitOptionsProps {
  readonly mode: string;
  readonly value: Percent | null;
  readonly act: DcaAct;
}

/** Exit settings of a bot without averaging orders. */
export const ExitOptions = memo(function ExitOptions({ mode, value, act }: ExitOptionsProps) {
  const t = useTranslate();
  const help = (about: string, text: string) => <InfoBadge about={t(about)} text={t(text)} />;
  // Changing the mode keeps the percentage: a value of 35 stays 35 from `tp_target` to
  // `tp_trailing`, while null becomes 20. For `hold` the percentage field disappears, but the
  // value is still passed on, so it is there again when the user returns to another mode.
  return (
    <section className="part">
      <h2 className="m">{t('dcaBuilder.exitOptionsSummary')}</h2>
      <div className="duo">
        <FieldFrame
          label={t('dcaBuilder.exitModeLabel')}
          info={help('dcaBuilder.exitModeLabel', 'dcaBuilder.exitModeInfo')}
        >
          {(control) => (
            <Select
              {...control}
              look="box"
              value={mode}
              choices={[
                { value: 'hold', label: t('dcaBuilder.advExitHold') },
                { value: 'tp_target', label: t('dcaBuilder.advExitTpTarget') },
                { value: 'tp_trailing', label: t('dcaBuilder.advExitTpTrailing') },
              ]}
              onChange={(exitMode) => act(setExit(exitMode, value ?? USUAL_EXIT))}
            />
          )}
        </FieldFrame>
        {mode !== 'hold' && (
          <NumberField
            label={t('dcaBuilder.exitValuePctLabel')}
            info={help('dcaBuilder.exitValuePctLabel', 'dcaBuilder.exitValueInfo')}
            value={Number(value ?? USUAL_EXIT)}
            orElse={USUAL_EXIT}
            min={0.5}
            max={500}
            step={0.5}
            unit="%"
            onChange={(exitValue) => act(setExit(mode, exitValue))}
          />
        )}
      </div>
    </section>
  );
});
