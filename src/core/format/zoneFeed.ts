import type { TradeSide } from '#records/units';

/** Traders buy in demand zones, and sell in supply zones. */
export const zoneSideWord = (direction: string): 'demand' | 'supply' => (direction === 'BUY' ? 'demand' : 'supply');

export const normalizeZoneDirection = (direction: string | null | undefined): TradeSide =>
  direction?.toUpperCase() === 'SELL' ? 'SELL' : 'BUY';

/**
 * The message in a caption of the feed: without markup, without the service's headline, and without what follows its
 * ruled line.
 */
export function cleanFeedCaption(caption: string | null | undefined): string {
  const text = (caption ?? '').replace(/<[^>]*>/g, '').trim();
  const beforeLine = text.search(/[^━]━{3,}/);
  const body = beforeLine < 0 ? text : text.slice(0, beforeLine + 1);
  return body.slice(Math.max(0, body.indexOf('✅'))).trim();
}

/** Timeframe of a zone in the feed. It comes in minutes or as a code: "240" is 4H, "h4" is H4. */
export function feedTfLabel(code: string | null | undefined): string {
  const name = (code ?? '').toUpperCase();
  if (!/^\d+$/.test(name)) return name;
  const minutes = Number(name);
  if (minutes >= 1440) return `D${Math.round(minutes / 1440)}`;
  return minutes >= 60 ? `${Math.round(minutes / 60)}H` : `${minutes}m`;
}
