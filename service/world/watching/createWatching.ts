/*
 * Builds one user's watching features and returns them as a single object. The alert history is
 * made first, because alerts and zone watches both record into it. Notices from the history,
 * pending orders, daily summary and losses go through one `notify` into the user's inbox. The
 * current time is read once, so the daily summary and the loss notices start from the same moment.
 */
import { MAIN_EXCHANGE } from '#records/exchanges';
import { riskPctOf } from '#records/risk';
import { toMs, type UnixSeconds } from '#records/units';
import type { Detector } from '#service/market/createDetector';
import type { News } from '#service/news/createNews';
import type { People } from '#service/people/createPeople';
import type { Prices } from '#service/prices/createPrices';
import type { Account } from '#service/world/exchange/createAccount';
import { createSizedOrders } from '#service/world/exchange/createSizedOrders';
import type { OwnLimits } from '#service/world/exchange/tradingBrake';
import type { createInbox, Notice } from '#service/world/notices/createInbox';
import { createAlertHistory } from './createAlertHistory';
import { createAlerts } from './createAlerts';
import { createCharts } from './createCharts';
import { createDailySummary } from './createDailySummary';
import { createDetectorSettings } from './createDetectorSettings';
import { createLossNotices } from './createLossNotices';
import { createPendings } from './createPendings';
import { createZoneWatches } from './createZoneWatches';
import { watchForWeeks } from './startingWatches';

interface WatchingOptions {
  readonly prices: Prices;
  readonly detector: Detector;
  readonly news: News;
  readonly people: People;
  readonly user: string;
  readonly account: Account;
  readonly inbox: ReturnType<typeof createInbox>;
  /** Seconds that the user's time zone is ahead of UTC at the moment. */
  readonly offset: () => UnixSeconds;
  readonly limits: () => OwnLimits;
  /** Whether trading is paused. */
  readonly isPaused: () => boolean;
  readonly tell: (event: { readonly type: string }) => void;
  /** Whether the user begins with ready-made alerts, zones and drawings. */
  readonly hasPast: boolean;
  readonly newId: (at: UnixSeconds) => string;
}

/**
 * Everything that watches for a user: alerts, zone watches, waiting orders, charts, the daily summary and losses.
 */
export function createWatching(options: WatchingOptions) {
  const { prices, detector, news, people, user, account, inbox, offset, isPaused, tell, hasPast, newId } = options;
  // The watchers give times in Unix seconds while the inbox takes milliseconds, so the conversion
  // is done here once for all of them.
  const notify = (notice: Notice, at: UnixSeconds) => inbox.add(notice, toMs(at));
  const now = prices.now();

  const history = createAlertHistory(notify, newId);
  const alerts = createAlerts({ prices, detector, news, history, newId });
  const zoneWatches = createZoneWatches(prices, history, newId);
  const charts = createCharts();
  const detectorSettings = createDetectorSettings(tell);
  /** The exchange that the user prefers. */
  const exchange = () => people.get(user).profile.preferred_exchange ?? MAIN_EXCHANGE;
  // A function instead of a value: the user's risk is looked up at each call, not fixed when the
  // watchers are built.
  const riskPct = () => riskPctOf(people.get(user).risk);
  const orders = createSizedOrders({ prices, account });
  const pendings = createPendings({ prices, account, orders, exchange, riskPct, isPaused, notify, newId });
  const dailySummary = createDailySummary({ account, notify, since: now, offset });
  const lossNotices = createLossNotices({ account, limits: options.limits, notify, since: now });

  // Comes after everything is built, since it adds its items through the methods of these four.
  // The alert history isn't passed, because alerts and zone watches already hold it.
  if (hasPast) watchForWeeks(prices, { alerts, zoneWatches, pendings, charts });
  return { history, alerts, zoneWatches, charts, detectorSettings, pendings, dailySummary, lossNotices, exchange };
}
