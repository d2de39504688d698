/*
 * Lays out the market's sentiment as a plate of cards, with the heat map of coins at the end. It
 * fetches nothing itself: the sentiment, the mood and the tickers all arrive as props and may
 * still be missing. Figures go through `around` or `showFigure`, so each card is drawn from the
 * start and has a placeholder where a number is lacking. The mood feeds the gauge card and also
 * lends its tone to the week's chart.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { MISSING, showFigure, writeNumber } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import { CoinHeatmap } from '#markets/heatmap/CoinHeatmap';
import type { AllTickers, MarketPair, MarketSentiment } from '#records/market';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import { Meter } from '#ui/Meter';
import { Tag } from '#ui/Tag';
import { asOf } from './asOf';
import { FearGreedWeek } from './FearGreedWeek';
import type { FearGreed } from './fearGreed';
import { MoodCard } from './MoodCard';
import './sentiment.css';

interface SentimentPanelProps {
  readonly sentiment: MarketSentiment | undefined;
  /**
   * Already read from the service's answer, so it is usable even while `sentiment` is undefined.
   */
  readonly mood: FearGreed;
  /**
   * The heat map gets an empty list in place of undefined.
   */
  readonly pairs: readonly MarketPair[] | undefined;
  /**
   * Handed to the heat map as it is, undefined included.
   */
  readonly tickers: AllTickers['tickers'] | undefined;
  readonly exchange: string;
  readonly onNav: NavigateTab;
}

/** Writes a figure as the service sends it, with its units. */
const around = (before: string, figure: unknown, after: string): string =>
  numberOrNull(figure) === null ? MISSING : `${before}${figure}${after}`;

/**
 * The lower bound belongs to each band: 24 gives the Bitcoin season, 25 and 74 are neutral, and 75
 * gives the altcoin season. Null passes through, so that the caller writes the placeholder instead
 * of translating a key.
 */
function altcoinSeasonKey(index: number | null): string | null {
  if (index === null) return null;
  if (index < 25) return 'markets.altcoinBtcSeason';
  return index < 75 ? 'markets.altcoinNeutral' : 'markets.altcoinAltSeason';
}

/** Direction of the market over seven days. */
function WeekTrend({ of: trend }: { readonly of: MarketSentiment['trend_7d'] }) {
  // Called ahead of the early returns, because React needs the same hooks in the same order on
  // each render.
  const t = useTranslate();
  if (!trend) return <Tag>{MISSING}</Tag>;
  if (trend === 'bullish') return <Tag tone="bull">↗ {t('markets.trendBullish')}</Tag>;
  if (trend === 'bearish') return <Tag tone="bear">↘ {t('markets.trendBearish')}</Tag>;
  // Any other text that is not empty ends up here, not just a word for "flat".
  return <Tag>→ {t('markets.trendFlat')}</Tag>;
}

/** Sentiment of the whole market, and the heat map of coins. */
export function SentimentPanel({ sentiment, mood, pairs, tickers, exchange, onNav }: SentimentPanelProps) {
  const t = useTranslate();
  // Stale figures stay on display. The flag affects only the line with the time, which gets a
  // warning and another colour class.
  const isStale = sentiment?.data_source === 'stale';
  // Empty if there is no time or it cannot be parsed. The paragraph below is still rendered,
  // without text, as long as there is no sentiment at all.
  const time = asOf(sentiment?.as_of);
  // Decides whether the change is shown, its sign and its class; the text itself uses the figure
  // as sent. 1.2 becomes "+1.2%" and 0 becomes "+0%", both "up", while -1.2 brings its own minus
  // and is "dn".
  const capChange = numberOrNull(sentiment?.market_cap_pct);
  // A missing index becomes null here and ends as the placeholder after the season's label.
  const seasonKey = altcoinSeasonKey(numberOrNull(sentiment?.altcoin_index));
  return (
    <div className="plate sentiment">
      {(time || !sentiment) && (
        <p className={classes('as-of sm', isStale ? 'wn' : 'mu')}>
          {isStale && `⚠ ${t('markets.sentimentStale')} `}
          {time}
        </p>
      )}
      <MoodCard mood={mood} />
      <section className="figure-card">
        <h2 className="lab">Total Market Cap</h2>
        <p className="reading n">
          <Figure text={around('$', sentiment?.market_cap_24h, 'T')} />
          {capChange !== null && (
            <Figure
              text={around(capChange >= 0 ? '+' : '', sentiment?.market_cap_pct, '%')}
              className={classes('sm', capChange >= 0 ? 'up' : 'dn')}
            />
          )}
        </p>
        <p className="lab">
          {t(
            numberOrNull(sentiment?.market_cap_24h) === null
              ? 'markets.marketCapNoData'
              : 'markets.marketCapVolumeChange',
          )}
        </p>
      </section>
      <section className="figure-card">
        <h2 className="lab">BTC Dominance</h2>
        <p className="reading">
          <Figure text={around('', sentiment?.btc_dominance, '%')} />
        </p>
        <Meter label="BTC Dominance" value={numberOrNull(sentiment?.btc_dominance)} tone="quiet" />
        <p className="lab">
          {t('markets.altcoinSeasonLabel')} <b>{seasonKey ? t(seasonKey) : MISSING}</b>
        </p>
      </section>
      <section className="figure-card news">
        <h2 className="lab">News &amp; Trend</h2>
        <p className="reading">
          <Figure text={around('', sentiment?.news_high_impact, '')} /> <WeekTrend of={sentiment?.trend_7d} />
        </p>
        <p className="lab">{t('markets.newsHighImpact24h')}</p>
      </section>
      <FearGreedWeek sentiment={sentiment} tone={mood.tone} />
      <section className="figure-card">
        <h2 className="lab">{t('markets.globalMarket')}</h2>
        <dl>
          <KeyValue label="BTC Dominance">{around('', sentiment?.btc_dominance, '%')}</KeyValue>
          <KeyValue label="ETH Dominance">{around('', sentiment?.eth_dominance, '%')}</KeyValue>
          <KeyValue label={t('markets.volume24h')}>{around('$', sentiment?.total_volume_24h, 'B')}</KeyValue>
          <KeyValue label={t('markets.activeCoins')}>
            {showFigure(sentiment?.active_cryptos, (count) => writeNumber(count, 0, { grouped: true }))}
          </KeyValue>
        </dl>
      </section>
      <CoinHeatmap pairs={pairs ?? []} tickers={tickers} exchange={exchange} onNav={onNav} />
    </div>
  );
}
