/**
 * Types the environment variables: each may be absent, and numbers arrive as text.
 */
interface ImportMetaEnv {
  readonly VITE_API_ORIGIN?: string;
  readonly VITE_PRODUCT_DOMAIN?: string;
  readonly VITE_TELEGRAM_LOGIN?: string;
  readonly VITE_CANDLE_LIMIT?: string;
  readonly VITE_STORE_BUILD?: string;
}
