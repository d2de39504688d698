/** Settings of the build. Without an API origin the client talks to whoever served the page. */
export const API_ORIGIN: string = import.meta.env.VITE_API_ORIGIN || globalThis.location?.origin || '';

/** The parent domain whose applications share one sign-in, like "corvane.example". */
export const PRODUCT_DOMAIN: string = import.meta.env.VITE_PRODUCT_DOMAIN || '';
