import { CHART_TIMEFRAMES, TF_TO_CODE, tfOfCode } from '#charting/chartTimeframes';
import { feedTfLabel, normalizeZoneDirection } from '#core/format/zoneFeed';
import type { TimeframeCode, TradeSide } from '#records/units';
import type { ChannelFeedItem } from '#records/zones';

/** A zone that can be watched or traded. */
export interface FeedZone {
  readonly id: string;
  readonly symbol: string;
  readonly exchange: string | null;
  readonly direction: TradeSide;
  readonly zone_low: number;
  readonly zone_high: number;
  /** As the feed writes it: minutes, or a code like H1. */
  readonly tf: string;
}

type Band = Pick<ChannelFeedItem, 'direction' | 'zone_low' | 'zone_high'>;

/** Whether an entry has a direction and both bounds. The feed may leave out anything. */
const isWhole = ({ direction, zone_low, zone_high }: Band) =>
  Boolean(direction) && Number.isFinite(zone_low) && Number.isFinite(zone_high);

/** Entries that are complete enough to show, newest first. */
export const usableItems = (items: readonly ChannelFeedItem[]): readonly ChannelFeedItem[] =>
  items.filter((item) => item.symbol && isWhole(item)).sort((one, other) => other.ts - one.ts);

/** Newest entry of a pair that has a picture. */
export const lastPictured = (symbol: string, items: readonly ChannelFeedItem[]): ChannelFeedItem | undefined =>
  items
    .filter((item) => item.symbol === symbol && item.has_image)
    .reduce<ChannelFeedItem | undefined>((last, item) => (last && last.ts >= item.ts ? last : item), undefined);

function zoneOf(item: ChannelFeedItem, band: Band, id: string): FeedZone {
  return {
    id,
    symbol: item.symbol,
    exchange: item.exchange ?? null,
    direction: normalizeZoneDirection(band.direction),
    zone_low: band.zone_low,
    zone_high: band.zone_high,
    tf: item.interval ?? '',
  };
}

/** Zones of a pair in its newest picture. Without one, all zones that the feed has of the pair. */
export function zonesOfSymbol(symbol: string, items: readonly ChannelFeedItem[]): readonly FeedZone[] {
  const last = lastPictured(symbol, items);
  if (last?.zones?.length)
    return last.zones.filter(isWhole).map((band, index) => zoneOf(last, band, `${last.id}-${index}`));
  return items.filter((item) => item.symbol === symbol && isWhole(item)).map((item) => zoneOf(item, item, item.id));
}

/** "60" becomes H1 and "240" H4. Others stay as they are. */
export const zoneTfLabel = (tf: string): string => ({ 60: 'H1', 240: 'H4' })[tf] ?? tf;

/** The chart's code for a timeframe of the feed: "240", "4H" and "H4" are all "240". Null if the chart lacks it. */
export function chartCode(tf: string): TimeframeCode | null {
  const name = feedTfLabel(tf).replace(/^(\D)(\d+)$/, '$2$1');
  const label = tfOfCode(tf) ?? CHART_TIMEFRAMES.find((each) => each.toUpperCase() === name);
  return label ? TF_TO_CODE[label] : null;
}
