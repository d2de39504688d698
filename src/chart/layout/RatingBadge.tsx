/*
 * Shows the rating for the chart, or nothing while there is none.
 */
import { useChartScene } from '#chart/ChartScene';
import { useShownRating } from '#chart/signals/useShownRating';
import { useTranslate } from '#i18n/useTranslate';
import './ratingBadge.css';

/**
 * Labels are plain strings, so one that isn't listed here is shown as it came.
 */
const RATING_LABELS: ReadonlyMap<string, string> = new Map([
  ['STRONG_BUY', 'Strong Buy'],
  ['BUY', 'Buy'],
  ['NEUTRAL', 'Neutral'],
  ['SELL', 'Sell'],
  ['STRONG_SELL', 'Strong Sell'],
]);

/**
 * Looked up by `side` without a fallback, so each possible side needs an entry.
 */
const TONES = { bullish: 'up', bearish: 'dn', neutral: 'mu' } as const;

export function RatingBadge() {
  const t = useTranslate();
  const { timeframe: tf } = useChartScene();
  const rating = useShownRating();
  if (!rating) return null;
  const { label, side, ticker, score } = rating;
  return (
    <span className="rating-badge" title={t('chartCard.ratingTitle', { ticker, tf, score })}>
      TV {tf} <b className={TONES[side]}>{RATING_LABELS.get(label) ?? label}</b>
    </span>
  );
}
