/*
 * Lists the figures of one coin, taken from its tile on the map. A tile carries both the
 * exchange's own figures and the `coin` record of the whole market. For the price and the 24-hour
 * change the exchange goes first and the record fills the gap; for the volume it is the other way
 * round. `Change` picks sign, tone and arrow for a percentage and leaves the layout to `Entry`.
 * The note at the end tells whether the tile got its size from turnover.
 */
import type { ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { formatMarketCap } from '#core/format/compactAmounts';
import { formatPrice } from '#core/format/prices';
import { MISSING, writeSigned } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { withNumUnits } from '#ui/withNumUnits';
import type { Tile } from './heatmapTiles';

interface CoinFiguresProps {
  readonly of: Tile;
  /** Shown beside the coin's name. */
  readonly children?: ReactNode;
}

/** Figures of a coin on the map. */
export function CoinFigures({ of: tile, children }: CoinFiguresProps) {
  const t = useTranslate();
  // `coin` is null for a coin without a record. The symbol then stands in for the name, the rank
  // is left out, and the changes over 1h, 7d and 30d show the missing mark.
  const { symbol, base, coin, price, change24h, turnover, isByTurnover } = tile;
  return (
    <div className="coin-figures">
      <p className="row">
        <CoinIcon symbol={base} alt="" />
        <b>{base}</b>
        <span className="mu ell">
          {coin?.name || symbol}
          {coin?.rank ? ` · #${coin.rank}` : ''}
        </span>
        {children}
      </p>
      <dl>
        <Entry label={t('markets.heatmapPrice')}>{formatPrice(price ?? coin?.price)}</Entry>
        <Change label={t('markets.heatmapPeriods.1h')} change={coin?.chg_1h} />
        <Change label={t('markets.heatmapPeriods.24h')} change={change24h ?? coin?.chg_24h} />
        <Change label={t('markets.heatmapPeriods.7d')} change={coin?.chg_7d} />
        <Change label={t('markets.heatmapPeriods.30d')} change={coin?.chg_30d} />
        <Entry label={t('markets.heatmapCap')}>{withNumUnits(formatMarketCap(coin?.market_cap))}</Entry>
        <Entry label={t('markets.heatmapVol')}>{withNumUnits(formatMarketCap(coin?.volume ?? turnover))}</Entry>
      </dl>
      <p className={classes('sm', isByTurnover ? 'wn' : 'mu')}>
        {t(isByTurnover ? 'markets.heatmapFallbackWeight' : 'markets.heatmapSourceNote')}
      </p>
    </div>
  );
}

interface EntryProps {
  readonly label: string;
  readonly tone?: string;
  readonly children: ReactNode;
}

/**
 * One term with its value. The `div` around them is a group that HTML allows inside a `dl`.
 */
function Entry({ label, tone, children }: EntryProps) {
  return (
    <div>
      <dt className="lab">{label}</dt>
      <dd className={classes('n m sm', tone)}>{children}</dd>
    </div>
  );
}

function Change({ label, change }: { readonly label: string; readonly change: number | null | undefined }) {
  // Null and undefined both end up as null here, so a change that isn't known is never shown as
  // zero.
  const percent = numberOrNull(change);
  if (percent === null) {
    return (
      <Entry label={label} tone="mu">
        {MISSING}
      </Entry>
    );
  }
  // Zero counts as a rise and gets ▲ in the `up` tone; −0.5 gets ▼ in `dn`.
  const hasRisen = percent >= 0;
  return (
    <Entry label={label} tone={hasRisen ? 'up' : 'dn'}>
      <span className={classes('gl', !hasRisen && 'v')}>{hasRisen ? '▲' : '▼'}</span>{' '}
      {withNumUnits(`${writeSigned(percent, 2)}%`)}
    </Entry>
  );
}
