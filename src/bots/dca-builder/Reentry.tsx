/*
 * Switch for opening a new deal after the last one, with a slider for the minutes in between. The
 * slider is there only while the switch is on. Both values belong to the caller and change through
 * `act`.
 */
import { setFigures } from '#engines/bots/dcaActs';
import { useTranslate } from '#i18n/useTranslate';
import { DialedField } from '#ui/DialedField';
import { InfoBadge } from '#ui/InfoBadge';
import { Switch } from '#ui/Switch';
import type { DcaAct } from './dcaForm';

interface ReentryProps {
  readonly isOn: boolean;
  readonly minutes: number;
  readonly act: DcaAct;
}

/** Pause between two deals. */
export function Reentry({ isOn, minutes, act }: ReentryProps) {
  const t = useTranslate();
  const [minuteUnit, hourUnit] = [t('dcaBuilder.intervalMinUnit'), t('dcaBuilder.hoursUnit')];
  // Splits the pause for the readout: 150 minutes become 2 hours and a rest of 30.
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  // A part of zero becomes `false` and is filtered out before joining, so 120 minutes show hours
  // only and 45 show minutes only.
  const parts = [hours > 0 && `${hours} ${hourUnit}`, rest > 0 && `${rest} ${minuteUnit}`];
  // The slider ends at 240, so a stored 300 puts it at its end, while the readout still says 5
  // hours. The stored value changes only when the slider reports a new one.
  return (
    <>
      <div className="row">
        <span>{t('dcaBuilder.intervalReentryLabel')}</span>
        <InfoBadge about={t('dcaBuilder.intervalReentryLabel')} text={t('dcaBuilder.intervalContinuousHint')} />
        <span className="end">
          <Switch
            aria-label={t('dcaBuilder.intervalReentryLabel')}
            checked={isOn}
            onChange={(reenters) => act(setFigures({ reenters }))}
          />
        </span>
      </div>
      <p className="hint">{t('dcaBuilder.intervalReentryHint')}</p>
      {isOn && (
        <DialedField
          label={t('dcaBuilder.intervalSlider')}
          value={Math.min(240, minutes)}
          min={1}
          max={240}
          ends={[`1 ${minuteUnit}`, `4 ${hourUnit}`]}
          onChange={(reentryMinutes) => act(() => ({ reentryMinutes }))}
        >
          {parts.filter(Boolean).join(' ')}
        </DialedField>
      )}
    </>
  );
}
