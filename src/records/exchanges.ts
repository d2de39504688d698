import type { TimeframeCode } from './units';

/** Exchange of a pair for which none is named. */
export const MAIN_EXCHANGE = 'bybit';

interface ExchangeWallets {
  /** Wallet that futures are traded from, as the exchange names it. */
  readonly wallet: string;
  /** Wallet that deposits arrive in. */
  readonly source: string;
}

interface ExchangeInfo {
  /** As the exchange writes it. */
  readonly name: string;
  /** Alerts can watch its prices. */
  readonly hasAlerts?: boolean;
  /** Missing where the long and the short side of a neutral grid would cancel each other out. */
  readonly neutralGrids?: 'always' | 'in hedge mode';
  readonly wallets?: ExchangeWallets;
  /** Timeframes in the names of its live-bar channels. A timeframe that is missing has no live bars. */
  readonly intervals?: { readonly [Code in TimeframeCode]?: string };
}

const USUAL_WALLETS: ExchangeWallets = { wallet: 'Futures / Perpetual', source: 'Spot' };
const USDT_M: ExchangeWallets = { wallet: 'USDT-M Futures', source: 'Spot' };

const minutes = { 1: '1m', 3: '3m', 5: '5m', 15: '15m', 30: '30m' };

const gate: ExchangeInfo = { name: 'Gate', wallets: { wallet: 'Perpetual Futures', source: 'Spot' } };

/** Everything the client knows of an exchange, by the service's id for it; its logo is in `public/exchange-logos/`. */
export const EXCHANGES: ReadonlyMap<string, ExchangeInfo> = new Map(
  Object.entries<ExchangeInfo>({
    bybit: {
      name: 'Bybit',
      hasAlerts: true,
      neutralGrids: 'always',
      wallets: { wallet: 'Unified Trading Account', source: 'Funding / Spot' },
    },
    binance: {
      name: 'Binance',
      hasAlerts: true,
      neutralGrids: 'in hedge mode',
      wallets: USDT_M,
      intervals: { ...minutes, 60: '1h', 120: '2h', 240: '4h', 360: '6h', 720: '12h', D: '1d', W: '1w', M: '1M' },
    },
    okx: {
      name: 'OKX',
      hasAlerts: true,
      wallets: { wallet: 'Trading (Unified)', source: 'Funding' },
      intervals: { ...minutes, 60: '1H', 120: '2H', 240: '4H', 360: '6H', 720: '12H', D: '1D', W: '1W', M: '1M' },
    },
    bitget: {
      name: 'Bitget',
      hasAlerts: true,
      wallets: USDT_M,
      intervals: { ...minutes, 60: '1H', 240: '4H', 360: '6H', 720: '12H', D: '1D', W: '1W', M: '1M' },
    },
    kucoin: { name: 'KuCoin', hasAlerts: true, wallets: { wallet: 'Futures', source: 'Main' } },
    mexc: {
      name: 'MEXC',
      hasAlerts: true,
      wallets: { wallet: 'Futures', source: 'Spot' },
      intervals: {
        ...{ 1: 'Min1', 3: 'Min3', 5: 'Min5', 15: 'Min15', 30: 'Min30', 60: 'Min60' },
        ...{ 240: 'Hour4', D: 'Day1', W: 'Week1', M: 'Month1' },
      },
    },
    htx: { name: 'HTX', hasAlerts: true, wallets: USDT_M },
    bingx: {
      name: 'BingX',
      hasAlerts: true,
      wallets: { wallet: 'USDⓈ-M Perpetual Futures', source: 'Standard Futures / Spot' },
    },
    gate: { ...gate, hasAlerts: true },
    // Other ids of Gate and HTX.
    gateio: gate,
    huobi: { name: 'Huobi', wallets: USDT_M },
    cryptocom: { name: 'Cryptocom' },
    phemex: { name: 'Phemex' },
  }),
);

/** Wallets that a user moves money between before trading with it. */
export const walletsOf = (exchange: string): ExchangeWallets =>
  EXCHANGES.get(exchange.toLowerCase())?.wallets ?? USUAL_WALLETS;
