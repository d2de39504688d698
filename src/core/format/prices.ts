import { entryPriceDecimals } from '#engines/orders/entryPriceDecimals';
import { decimalsOf } from '#records/units';
import { formatDecimals } from './decimals';
import { type Figure, MISSING, showFigure, writeNumber } from './writeNumber';

/** Number of decimals with which a price below 1 keeps its significant digits. */
export function adaptiveDecimals(price: number): number {
  const size = Math.abs(price);
  if (size === 0 || !Number.isFinite(size) || size >= 100) return 2;
  return size >= 1 ? 4 : Math.min(12, Math.ceil(-Math.log10(size)) + 3);
}

function coarseDecimals(price: number): number {
  const size = Math.abs(price);
  if (size >= 100) return 0;
  return size >= 1 ? 2 : adaptiveDecimals(price);
}

function priceDecimals(price: number): number {
  if (price >= 100) return 2;
  if (price >= 1) return 4;
  // With six decimals, entry and stop loss of the cheapest coins would look the same.
  return price > 0 && price < 0.0001 ? adaptiveDecimals(price) : 6;
}

function trimmedDecimals(price: number): number {
  const size = Math.abs(price);
  if (size >= 1000) return 2;
  if (size >= 1) return 4;
  return size >= 0.01 ? 5 : 8;
}

function zoneDecimals(price: number): number {
  const size = Math.abs(price);
  if (size >= 1000) return 2;
  if (size >= 1) return 4;
  return size >= 0.01 ? 6 : 8;
}

/** "0.0001230" */
export const formatAdaptive = (price: Figure): string =>
  showFigure(price, (number) => formatDecimals(number, adaptiveDecimals(number)));

/** `formatAdaptive` with fewer decimals from 1 on: "64,250", "148.25". */
export const formatAdaptiveCoarse = (price: Figure): string =>
  showFigure(price, (number) => formatDecimals(number, coarseDecimals(number)));

/** "1,234.50", "2.1500", "0.165000" */
export const formatPrice = (price: Figure): string =>
  showFigure(price, (number) => formatDecimals(number, priceDecimals(number)));

/** `formatPrice` with every digit that the price has, so that a confirmation shows what is sent. */
export const formatPriceInFull = (price: Figure): string =>
  showFigure(price, (number) => formatDecimals(number, Math.max(priceDecimals(number), decimalsOf(number))));

/** A price as it is typed: "1234.5". */
export function formatPriceTrimmed(price: Figure): string {
  const text = showFigure(price, (number) => writeNumber(number, trimmedDecimals(number), { least: 0 }));
  return text === MISSING ? '--' : text;
}

/** Bounds of zones: "1234.50", "0.500000". Precise enough to tell neighbours apart. */
export const zonePriceText = (price: Figure): string =>
  showFigure(price, (number) => writeNumber(number, zoneDecimals(number)));

/** Bounds of zones that can be selected for a trade, with the decimals of their orders: "64250.5", "2.1500". */
export const detectedZonePrice = (price: Figure): string =>
  showFigure(price, (number) => writeNumber(number, entryPriceDecimals(Math.abs(number))));

/** Bounds of zones in the service's feed: "61,460", "3,214.5", "0.50000". */
export const feedZonePrice = (price: Figure): string =>
  showFigure(price, (number) => {
    const size = Math.abs(number);
    if (size === 0) return MISSING;
    if (size < 1) return writeNumber(number, feedZoneDecimals(size));
    const most = size >= 100 ? 2 : 4;
    return writeNumber(number, size >= 10_000 ? 1 : most, { least: 0, grouped: true });
  });

function feedZoneDecimals(size: number): number {
  if (size >= 0.1) return 5;
  return size >= 0.001 ? 6 : Math.min(10, Math.ceil(-Math.log10(size)) + 3);
}
