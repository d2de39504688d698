import { exchangeDisplayName } from './exchangeNames';

export interface Market {
  readonly pair: string;
  readonly exchange: string;
}

/** "SUIUSDT (Bybit): Position closed". The same pair may be open on two exchanges. */
export const aboutMarket = ({ pair, exchange }: Market, text: string) =>
  `${pair} (${exchangeDisplayName(exchange)}): ${text}`;
