/*
 * Draws the heatmap panel and holds its state: the period, the chosen coin and the view of the
 * map. Pairs and tickers come from the parent, the market caps from a query of its own, and
 * `heatmapTiles` joins them into the tiles that `CoinMap` draws. The zoom buttons and the map
 * share the view from `useMapGestures`, so both move the same map. The map reports the coin a user
 * points at or focuses, and its figures then appear over the map or, on small screens, below it.
 */
import { Maximize, Minus, Plus } from 'lucide-react';
import { useMemo, useState } from 'react';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { heatmapQuery } from '#core/data/market';
import { HEATMAP_PERIODS, heatChangeColor, isBrightChange } from '#core/format/heatmap';
import { MISSING } from '#core/format/writeNumber';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { AllTickers, MarketPair } from '#records/market';
import { Button } from '#ui/Button';
import { Chips } from '#ui/Chips';
import { IconButton } from '#ui/IconButton';
import { PanelHead } from '#ui/PanelHead';
import { useWidthUpTo } from '#ui/useWidthUpTo';
import { CoinFigures } from './CoinFigures';
import { CoinMap } from './CoinMap';
import { HeatmapState } from './HeatmapState';
import { type HeatmapPeriod, heatmapTiles, type Tile } from './heatmapTiles';
import { WHOLE_MAP, zoomMap } from './mapView';
import { useMapGestures } from './useMapGestures';
import './heatmap.css';

/**
 * Changes in percent. They get their colours from the same functions as the tiles, so the legend
 * can't drift from the map.
 */
const LEGEND = [-8, -5, -2, 0, 2, 5, 8];
/**
 * Factor for one press of a zoom button. Zooming out uses its inverse, so a press each way
 * restores the zoom unless a limit cuts it: from 20, zooming in stops at 24 instead of 28, and
 * zooming out then gives about 17.1.
 */
const STEP = 1.4;

interface CoinHeatmapProps {
  readonly pairs: readonly MarketPair[];
  readonly tickers: AllTickers['tickers'] | undefined;
  readonly exchange: string;
  readonly onNav: NavigateTab;
}

/** Coins of an exchange as a treemap: sized by market cap, coloured by their change. */
export function CoinHeatmap({ pairs, tickers, exchange, onNav }: CoinHeatmapProps) {
  const t = useTranslate();
  // On small screens a coin's figures would cover the map, so they stand below it.
  const isSmall = useWidthUpTo(640);
  const [period, setPeriod] = useState<HeatmapPeriod>('24h');
  // Keeps the coin's base and not its tile, because the tiles are new objects after each change of
  // period or figures.
  const [chosenCoin, setChosenCoin] = useState('');
  const answer = useServiceQuery(heatmapQuery());
  const coins = answer.data?.coins;
  const map = useMapGestures();
  // The zoom buttons pass a function of the latest view, so quick presses add up.
  const { setView } = map;

  // Wait for the market caps: without them every coin would move a moment later.
  const isLoading = answer.isLoading;
  // An empty list of pairs gives no tiles and no hidden coins while loading. If loading ends
  // without market caps, the tiles are sized by turnover instead.
  const { tiles, hidden } = useMemo(
    () => heatmapTiles({ pairs: isLoading ? [] : pairs, tickers, coins, period }),
    [isLoading, pairs, tickers, coins, period],
  );
  // Must be an object from the current `tiles`, since `CoinMap` compares tiles by identity. If the
  // coin loses its tile, nothing is chosen and its figures disappear.
  const chosen = tiles.find(({ base }) => base === chosenCoin);
  // Serves both the map and the button that small screens show beside the coin's name.
  const open = ({ symbol }: Tile) => openPair({ symbol, exchange: exchange || undefined }, onNav);
  const title = `${t('markets.heatmapTitle')} · ${exchange ? exchange.toUpperCase().replaceAll('_', ' ') : MISSING}`;
  return (
    <section className="heatmap">
      <PanelHead
        title={title}
        end={
          <span className="row">
            <IconButton
              icon={Plus}
              label={t('markets.heatmapZoomIn')}
              onClick={() => setView((view) => zoomMap(view, STEP))}
            />
            <IconButton
              icon={Minus}
              label={t('markets.heatmapZoomOut')}
              onClick={() => setView((view) => zoomMap(view, 1 / STEP))}
            />
            <IconButton icon={Maximize} label={t('markets.heatmapReset')} onClick={() => setView(WHOLE_MAP)} />
          </span>
        }
      >
        <Chips
          label={t('markets.heatmapPeriod')}
          chips={HEATMAP_PERIODS.map((value) => ({ value, label: t(`markets.heatmapPeriods.${value}`) }))}
          value={period}
          onChange={setPeriod}
        />
        <HeatmapState answer={answer} hidden={hidden} hasHint={!isSmall && !chosen} />
      </PanelHead>
      <div className="frame">
        <CoinMap
          {...map}
          label={title}
          tiles={tiles}
          chosen={chosen}
          onChoose={({ base }) => setChosenCoin(base)}
          onOpen={open}
        />
        {!isSmall && chosen && <CoinFigures of={chosen} />}
      </div>
      <ul className="legend n">
        {LEGEND.map((change) => (
          <li
            key={change}
            className={isBrightChange(change) ? 'bright' : undefined}
            style={{ background: heatChangeColor(change) }}
          >
            {change > 0 && '+'}
            {change}%
          </li>
        ))}
      </ul>
      {isSmall && chosen && (
        <CoinFigures of={chosen}>
          <Button onClick={() => open(chosen)}>{t('markets.heatmapOpenTrade')}</Button>
        </CoinFigures>
      )}
    </section>
  );
}
