import { numberOrNull } from './numberOrNull';

const OWN_ORIGIN: string = globalThis.location?.origin || '';

/** Settings of the build. Without an API origin, requests go to the server that the page came from. */
export const API_ORIGIN: string = import.meta.env.VITE_API_ORIGIN || OWN_ORIGIN;

/** The parent domain whose applications share one sign-in, like "corvane.example". */
export const PRODUCT_DOMAIN: string = import.meta.env.VITE_PRODUCT_DOMAIN || '';

/**
 * The product's website, with help, terms, downloads and invitations. Without a domain it is this client, so that
 * invitations open it.
 */
export const PRODUCT_SITE = PRODUCT_DOMAIN ? `https://${PRODUCT_DOMAIN}` : OWN_ORIGIN;

const MOST_CANDLES = 1000;

function readCandleLimit(setting: unknown): number {
  const limit = Math.trunc(numberOrNull(setting) ?? MOST_CANDLES);
  return limit >= 10 && limit <= MOST_CANDLES ? limit : MOST_CANDLES;
}

/** Number of candles that a chart requests at once. */
export const CANDLE_LIMIT = readCandleLimit(import.meta.env.VITE_CANDLE_LIMIT);

/** Whether this is a phone application from a store, which also updates it. */
export const isStoreBuild = import.meta.env.VITE_STORE_BUILD?.trim().toLowerCase() === 'true';

/** Whether users can sign in with Telegram. Off unless the build says "true". */
export const TELEGRAM_LOGIN = import.meta.env.VITE_TELEGRAM_LOGIN?.trim().toLowerCase() === 'true';

/** Identifies the build in support requests. */
export const BUILD_ID: string = import.meta.env.VITE_BUILD_ID || 'dev';
