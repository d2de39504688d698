/*
 * Writes the line of text about the map's data, where an error goes before loading, and loading
 * before the age, the hidden coins and the hint.
 */
import { useTranslate } from '#i18n/useTranslate';
import { asOf } from '#markets/sentiment/asOf';
import type { CoinHeatmapData } from '#records/market';
import { classes } from '#ui/classes';

interface HeatmapStateProps {
  readonly answer: { readonly data: Partial<CoinHeatmapData> | undefined; readonly isError: boolean };
  /** Number of coins without a tile on the map. */
  readonly hidden: number;
  readonly hasHint: boolean;
}

/** Age of the map's data, and what is missing on it. */
export function HeatmapState({ answer: { data, isError }, hidden, hasHint }: HeatmapStateProps) {
  const t = useTranslate();
  if (isError) return <p className="state sm dn">{t('markets.heatmapError')}</p>;
  // The service can answer before it has any coins, so an answer marked `loading` is treated like
  // none.
  if (!data || data.data_source === 'loading') return <p className="state sm mu">{t('markets.heatmapLoading')}</p>;
  const isStale = data.data_source === 'stale';
  // Parts that don't apply are false or empty and are filtered out, so no separator is left
  // without text.
  const parts = [
    [isStale && `⚠ ${t('markets.sentimentStale')}`, asOf(data.as_of)].filter(Boolean).join(' '),
    hidden > 0 && t('markets.heatmapHidden', { n: hidden }),
    hasHint && t('markets.heatmapHoverHint'),
  ];
  return <p className={classes('state sm', isStale ? 'wn' : 'mu')}>{parts.filter(Boolean).join(' · ')}</p>;
}
