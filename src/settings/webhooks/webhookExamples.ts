/** What stands where a token goes, in the messages that are shown at all times. */
export const SECRET_PLACE = '<secret>';

const write = (message: object) => JSON.stringify(message, null, 2);

// What stands in double braces is for the charting platform, which fills it in when its alert fires. With an id of its
// own each message counts, and one that arrives twice counts once.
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
