import { useEffect, useMemo } from 'react';
import { createIndicatorLayer } from '#chart/indicators/createIndicatorLayer';
import { usePriceLines } from '#chart/lines/usePriceLines';
import { useMarketScene } from '#chart/MarketScene';
import { useOnHost } from '#chart/useOnHost';
import { drawZones } from '#chart/zones/drawZones';
import type { ChartHost } from '#charting/ChartHost';
import type { ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import { PutAt } from '#charting/places';
import { chartOverlaysQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { FilterOverlays, FilterZones } from '#engines/bots/filterOverlays';
import type { ChartZone } from '#engines/zones/ChartZone';
import { readZones } from '#engines/zones/readZones';
import { useTranslate } from '#i18n/useTranslate';
import type { TimeframeCode } from '#records/units';
import type { DetectorId } from '#records/zones';
import { BOT_TIMEFRAMES } from './botTimeframes';
import { filterIndicators } from './filterIndicators';

const LEVEL_COLOR = '#16c784';
const NONE: readonly ChartZone[] = [];
const addZones = (host: ChartHost) => host.overlay('zone');

/**
 * Zones or levels that a detector finds on the chart's timeframe, only demand or only supply, as the filter is set.
 * Empty if `wanted` is null.
 */
function useFound(wanted: FilterZones | null, detector: DetectorId): readonly ChartZone[] {
  const { pair, code } = useMarketScene();
  const request = { symbol: pair.sym, tf: code, detector, preset: wanted?.preset };
  const items = useServiceQuery(chartOverlaysQuery(request, wanted !== null)).data?.items;
  const direction = wanted?.isDemand ? 'BUY' : 'SELL';
  const isOn = wanted !== null;
  return useMemo(
    () => (isOn ? readZones(items).filter((zone) => zone.direction === direction) : NONE),
    [isOn, items, direction],
  );
}

interface FilterLayerProps {
  readonly filters: FilterOverlays;
  /** Timeframe of the filters, if it can differ from the chart's. */
  readonly tf: TimeframeCode | undefined;
  readonly palette: ChartPalette;
  /** Whether zones are left out, because they would fill a small chart. */
  readonly hidesZones: boolean;
}

/** Draws the data of a bot's entry filters: averages, bands, oscillators below the prices, zones and levels. */
export function FilterLayer({ filters, tf, palette, hidesZones }: FilterLayerProps) {
  const t = useTranslate();
  const { code } = useMarketScene();
  const { emaLines } = filters;

  const indicators = useOnHost(createIndicatorLayer);
  useEffect(() => indicators?.show(filterIndicators(filters), palette), [indicators, filters, palette]);

  const zones = useFound(hidesZones ? null : filters.zones, 'sd_zone');
  const overlay = useOnHost(addZones);
  useEffect(() => {
    overlay?.show(zones.length > 0 ? (g, space) => drawZones(g, space, zones, { colors: palette }) : null);
  }, [overlay, zones, palette]);

  const levels = useFound(filters.levels, 'sr_classic');
  usePriceLines(
    useMemo(
      () =>
        levels
          .filter(({ kind, zone_low }) => kind === 'line' && zone_low > 0)
          .map(
            ({ id, zone_low }): PriceLine => ({
              key: id,
              price: zone_low,
              color: LEVEL_COLOR,
              dash: 'dashed',
              hasLabel: true,
              title: 'S&R',
            }),
          ),
      [levels],
    ),
  );

  const filterTf = BOT_TIMEFRAMES.find(({ value }) => value === tf)?.label ?? tf;
  return (
    <PutAt place="hint">
      <div className="filter-legend">
        {emaLines.map(({ period, color }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two lines may look the same, and they have no other name
          <span key={index} style={{ color }}>
            ━ EMA {Math.floor(period)}
          </span>
        ))}
        {emaLines.length > 0 && tf && tf !== code && <span>{t('dcaBuilder.emaCrossTf4h', { tf: filterTf })}</span>}
        {zones.length > 0 && (
          <span className="zones">
            ▮ {t(filters.zones?.isDemand ? 'dcaBuilder.zonaLegend' : 'dcaBuilder.zonaLegendSupply')}
          </span>
        )}
      </div>
    </PutAt>
  );
}
