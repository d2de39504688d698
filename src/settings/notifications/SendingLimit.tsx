/*
 * Sets the limit on notifications per minute with a slider or with one of three presets. Both
 * controls write the same form value through setLimit, so moving one updates the other, the figure
 * in the header and the description below. Zero is a special value that stands for no limit and is
 * shown as text instead of a number.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Segmented } from '#ui/Segmented';
import { SettingsCard } from '#ui/SettingsCard';
import { Slider } from '#ui/Slider';
import type { FormPart } from './useNotificationForm';

/**
 * Upper end of the slider, and the base for placing the marks below it.
 */
const MOST = 20;
/**
 * Must stay between 0 and MOST, since each mark is placed at its share of the scale: 5 of 20 gives
 * 25%.
 */
const MARKS = [0, 5, 10, 20];
/**
 * Each value has to lie within the slider's range, and has to differ from the others, as it
 * identifies its segment.
 */
const PRESETS = [
  { value: 2, label: 'notif.presetMinimalLabel', desc: 'notif.presetMinimalDesc' },
  { value: 5, label: 'notif.presetNormalLabel', desc: 'notif.presetNormalDesc' },
  { value: 15, label: 'notif.presetVerboseLabel', desc: 'notif.presetVerboseDesc' },
];

/** Highest number of notifications per minute. */
export function SendingLimit({ values: { rateLimit }, change, isKnown }: FormPart) {
  const t = useTranslate();
  const setLimit = (limit: number) => change({ rateLimit: limit });
  // Needs an exact match. At 5 the description of that preset appears; at 8, or at 0, there is no
  // match and the line stays empty.
  const chosen = PRESETS.find(({ value }) => value === rateLimit);
  return (
    <SettingsCard
      title={t('notif.rateLimitTitle')}
      badge={
        <span className="end">
          {rateLimit === 0 ? (
            <b>{t('notif.rateOff')}</b>
          ) : (
            <span>
              <b className="n lg">{rateLimit}</b> <span className="mu">{t('notif.rateUnit')}</span>
            </span>
          )}
        </span>
      }
    >
      <p className="hint">{t('notif.rateLimitDesc')}</p>
      <div className="sending-limit">
        <Slider
          label={t('notif.rateLimitTitle')}
          min={0}
          max={MOST}
          disabled={!isKnown}
          value={rateLimit}
          valueText={rateLimit === 0 ? t('notif.rateOff') : `${rateLimit} ${t('notif.rateUnit')}`}
          onChange={setLimit}
        />
        <div className="marks" aria-hidden="true">
          {MARKS.map((mark) => (
            <span key={mark} className="n" style={{ left: `${(mark / MOST) * 100}%` }}>
              {mark}
            </span>
          ))}
        </div>
        <Segmented
          label={t('notif.rateLimitTitle')}
          segments={PRESETS.map(({ value, label, desc }) => ({ value, label: t(label), title: t(desc) }))}
          value={rateLimit}
          disabled={!isKnown}
          onChange={setLimit}
        />
        <p className="hint">{chosen && t(chosen.desc)}</p>
      </div>
    </SettingsCard>
  );
}
