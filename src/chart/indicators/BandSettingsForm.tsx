/*
 * Edits a band without keeping state: the checkbox and the level fields each pass a changed copy
 * to onChange, and show what the parent hands back.
 */
import type { OscBand } from '#engines/indicators/Indicator';
import { useTranslate } from '#i18n/useTranslate';
import { Checkbox } from '#ui/Checkbox';
import { NumberField } from '#ui/NumberField';

/**
 * The first item of each pair is a key of the band, used both to read the level and to write it
 * back.
 */
const LEVELS = [
  ['atas', 'chartCard.indSetBandUpper'],
  ['tengah', 'chartCard.indSetBandMiddle'],
  ['bawah', 'chartCard.indSetBandLower'],
] as const;

interface BandSettingsFormProps {
  readonly band: OscBand;
  readonly onChange: (band: OscBand) => void;
}

/** Levels of an oscillator. Empty ones are not drawn. */
export function BandSettingsForm({ band, onChange }: BandSettingsFormProps) {
  const t = useTranslate();
  // Switching the band off only disables the fields. Levels of 70, 50 and 30 stay in the band and
  // are there when it is switched on again.
  return (
    <>
      <Checkbox className="whole" checked={band.on} onChange={(on) => onChange({ ...band, on })}>
        {t('chartCard.indSetBand')}
      </Checkbox>
      <div className="band whole">
        {LEVELS.map(([level, label]) => (
          <NumberField
            key={level}
            label={t(label)}
            min={-100_000}
            max={100_000}
            off="–"
            disabled={!band.on}
            value={band[level]}
            onChange={(value) => onChange({ ...band, [level]: value })}
          />
        ))}
      </div>
    </>
  );
}
