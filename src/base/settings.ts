import { numberOrNull } from './numberOrNull';

const OWN_ORIGIN: string = globalThis.location?.origin || '';

/** Settings of the build. Without an API origin the client talks to whoever served the page. */
export const API_ORIGIN: string = import.meta.env.VITE_API_ORIGIN || OWN_ORIGIN;

/** The parent domain whose applications share one sign-in, like "corvane.example". */
export const PRODUCT_DOMAIN: string = import.meta.env.VITE_PRODUCT_DOMAIN || '';

/** The product's website, with help, terms, downloads and invitations. Without one, invitations open the client. */
export const PRODUCT_SITE = PRODUCT_DOMAIN ? `https://${PRODUCT_DOMAIN}` : OWN_ORIGIN;

const MOST_CANDLES = 1000;

function readCandleLimit(setting: unknown): number {
  const limit = Math.trunc(numberOrNull(setting) ?? MOST_CANDLES);
  return limit >= 10 && limit <= MOST_CANDLES ? limit : MOST_CANDLES;
}

/** How many candles a chart asks for at once. */
export const CANDLE_LIMIT = readCandleLimit(import.meta.env.VITE_CANDLE_LIMIT);

/** A phone application from a store is updated by that store. */
export const isStoreBuild = import.meta.env.VITE_STORE_BUILD?.trim().toLowerCase() === 'true';

/** Whether people can sign in with Telegram: off unless the build says "true". */
export const TELEGRAM_LOGIN = import.meta.env.VITE_TELEGRAM_LOGIN?.trim().toLowerCase() === 'true';

/** Tells builds apart, for whoever asks for help. */
export const BUILD_ID: string = import.meta.env.VITE_BUILD_ID || 'dev';
