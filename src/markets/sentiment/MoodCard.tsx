/*
 * Shows the Fear & Greed reading as a gauge beside a sentence that names the mood; while the
 * reading is unknown, a placeholder takes the place of the sentence.
 */
import { MISSING } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import { FearGreedGauge } from './FearGreedGauge';
import type { FearGreed } from './fearGreed';

export function MoodCard({ mood }: { readonly mood: FearGreed }) {
  const { isKnown, value, label } = mood;
  const t = useTranslate();
  // Stays undefined from 45 up to just below 55, so 54 gets no class while 55 gives "up" and 44
  // "dn".
  const leaning = value >= 55 ? 'up' : value < 45 ? 'dn' : undefined;
  return (
    <section className="mood">
      <FearGreedGauge value={value} label={label} />
      <div>
        <h2>Fear &amp; Greed Index</h2>
        <p className="f2">
          {isKnown ? (
            <>
              {t('markets.marketBiasedPrefix')} <b className={leaning}>{label}</b>.{' '}
              {(value >= 75 || value < 25) && t('markets.vigilanceRecommended')}
            </>
          ) : (
            MISSING
          )}
        </p>
      </div>
    </section>
  );
}
