/** Placeholder for the token in examples that are always shown. */
export const SECRET_PLACE = '<secret>';

const write = (message: object) => JSON.stringify(message, null, 2);

// The charting platform fills in the double braces when its alert fires. This gives every alert its own id, so that a
// message that arrives twice is traded once.
const EACH_ALERT = '{{ticker}}-{{timenow}}';

export const signalWebhookExample = (secret: string) =>
  write({
    secret,
    action: 'buy',
    symbol: 'BTCUSDT',
    entry: 65000,
    sl: 63000,
    tp: [67000, 69000],
    id: EACH_ALERT,
  });

export const zoneWebhookExample = (secret: string) =>
  write({
    secret,
    action: 'buy',
    mode: 'zone',
    symbol: 'BTCUSDT',
    zone_low: 64000,
    zone_high: 65000,
    tf: '60',
    id: EACH_ALERT,
  });

export const dcaWebhookExample = (secret: string) =>
  write({ secret, action: 'dca_buy', bot_id: '<bot_id>', id: '{{timenow}}' });
