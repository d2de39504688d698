/*
 * Shows the seven-day trend as a tag: a missing or empty trend gives the placeholder, "bullish"
 * and "bearish" get a tone and an arrow, and any other text counts as flat.
 */
import { MISSING } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import type { MarketSentiment } from '#records/market';
import { Tag } from '#ui/Tag';

/** Direction of the market over seven days. */
export function WeekTrend({ of: trend }: { readonly of: MarketSentiment['trend_7d'] }) {
  const t = useTranslate();
  if (!trend) return <Tag>{MISSING}</Tag>;
  if (trend === 'bullish') return <Tag tone="bull">↗ {t('markets.trendBullish')}</Tag>;
  if (trend === 'bearish') return <Tag tone="bear">↘ {t('markets.trendBearish')}</Tag>;
  return <Tag>→ {t('markets.trendFlat')}</Tag>;
}
