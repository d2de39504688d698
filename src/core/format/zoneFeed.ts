import type { TradeSide } from '#records/units';

/** Traders buy where demand is expected, and sell into supply. */
export const zoneSideWord = (direction: string): 'demand' | 'supply' => (direction === 'BUY' ? 'demand' : 'supply');

export const normalizeZoneDirection = (direction: string | null | undefined): TradeSide =>
  direction?.toUpperCase() === 'SELL' ? 'SELL' : 'BUY';

/** What a caption of the feed says: without markup, the service's headline and what follows its ruled line. */
export function cleanFeedCaption(caption: string | null | undefined): string {
  const text = (caption ?? '').replace(/<[^>]*>/g, '').trim();
  const beforeLine = text.search(/[^━]━{3,}/);
  const body = beforeLine < 0 ? text : text.slice(0, beforeLine + 1);
  return body.slice(Math.max(0, body.indexOf('✅'))).trim();
}

/** The feed's timeframes come in minutes or as codes: "240" is 4H, "h4" is H4. */
export function feedTfLabel(code: string | null | undefined): string {
  const name = (code ?? '').toUpperCase();
  if (!/^\d+$/.test(name)) return name;
  const minutes = Number(name);
  if (minutes >= 1440) return `D${Math.round(minutes / 1440)}`;
  return minutes >= 60 ? `${Math.round(minutes / 60)}H` : `${minutes}m`;
}
