/*
 * Shows the state of the service's connections, one card for each exchange and source. The lane
 * loads the probe results, leaves out the entries that do not belong here and chooses between
 * loading, error, empty and list. Each remaining item goes to `HealthCard`, which looks up icon,
 * tone and label by status and writes down the figures that are known.
 */
import { exchangeHealthQuery } from '#core/data/exchangeKeys';
import { getTimeZone } from '#core/format/timeZone';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { ExchangeHealthItem } from '#records/exchangeKeys';
import { Dot } from '#ui/Dot';
import { PanelHead } from '#ui/PanelHead';
import { TONE_CLASSES, type Tone } from '#ui/tone';
import './exchangeHealth.css';

/** State of the service's connections to the exchanges, for administrators. */
export function ExchangeHealthLane() {
  const t = useTranslate();
  const { data, isPending } = useServiceQuery(exchangeHealthQuery());
  // Public sources and exchanges without credentials are left out, so the list can be empty
  // although `data` has arrived. Head and body therefore test `items.length` as well as `data`.
  const items = (data?.items ?? []).filter(({ source, status }) => source !== 'PUBLIC' && status !== 'creds_not_set');
  // Without a `last_run` this stays falsy, and the head says that no probe has run yet. The zone
  // comes from `getTimeZone`, the notation from the default locale.
  const time = data?.last_run && new Date(data.last_run).toLocaleTimeString(undefined, { timeZone: getTimeZone() });
  const probed = time ? t('exchHealthLane.lastUpdate', { time }) : t('exchHealthLane.neverProbed');

  // Without data, `isPending` tells loading from failure. The mark for stale data stands beside
  // the probe time and is left out when the list is empty.
  return (
    <section className="exchange-health" aria-label="Exchange Health (admin)">
      <PanelHead
        title={
          <>
            <span className="vh">🛡️ </span>Exchange Health (admin)
          </>
        }
      >
        {data && (
          <span className="cnt">
            {items.length === 0 ? t('exchHealthLane.probeInterval') : probed}
            {items.length > 0 && data.stale && ' · STALE'}
          </span>
        )}
      </PanelHead>
      {!data && (
        <p className={isPending ? 'say mu' : 'say dn'}>
          {t(isPending ? 'exchHealthLane.loading' : 'exchHealthLane.loadError')}
        </p>
      )}
      {data && items.length === 0 && <p className="say mu">{t('exchHealthLane.emptyState')}</p>}
      {items.length > 0 && (
        <>
          <ul>
            {items.map((item) => (
              <HealthCard key={`${item.exchange} ${item.source}`} {...item} />
            ))}
          </ul>
          <p className="say mu sm">
            <RichText text="exchHealthLane.footNote" tags={{ b: (run) => <b className="m">{run}</b> }} />
          </p>
        </>
      )}
    </section>
  );
}

/**
 * Length at which an error message is cut. The cut adds no ellipsis, and the error class in front
 * of the message does not count towards it.
 */
const LONGEST_MESSAGE = 60;

/**
 * Zero is a known figure. A plain truth test would drop a latency of 0 from the card.
 */
const isKnown = (figure: number | null | undefined) => figure !== null && figure !== undefined;

interface HealthLook {
  readonly icon: string;
  readonly tone: Tone;
  readonly label: string;
}

/**
 * Statuses are matched exactly, capitals included. One that is not listed gets the quiet look with
 * the label "Unknown".
 */
const LOOKS: ReadonlyMap<string, HealthLook> = new Map([
  ['ok', { icon: '🟢', tone: 'bull', label: 'OK' }],
  ['degraded', { icon: '🟡', tone: 'warn', label: 'Degraded' }],
  ['down', { icon: '🔴', tone: 'bear', label: 'Down' }],
  ['drift', { icon: '⚠️', tone: 'warn', label: 'Drift' }],
]);

/** Icon, tone and label for the state of the service's connection to an exchange. */
const exchangeHealthStatus = (status: string): HealthLook =>
  LOOKS.get(status) ?? { icon: '–', tone: 'quiet', label: 'Unknown' };

function HealthCard(item: ExchangeHealthItem) {
  const t = useTranslate();
  const { icon, tone, label } = exchangeHealthStatus(item.status);
  // Unknown figures turn into `false` and are filtered out, so no stray separators appear. A
  // latency of 120 with 3 of 5 users ready and no reliability gives two facts, "Latency 120ms" and
  // one that starts with "3/5". The user count needs both of its numbers.
  const facts = [
    isKnown(item.latency_ms) && `Latency ${item.latency_ms}ms`,
    isKnown(item.users_ready) &&
      isKnown(item.total_users) &&
      `${item.users_ready}/${item.total_users} ${t('exchHealthLane.usersReady')}`,
    isKnown(item.reliability_7d) && `${item.reliability_7d}% (${t('common.days', { n: 7 })})`,
  ].filter(Boolean);
  return (
    <li className={TONE_CLASSES[tone]}>
      <b>{item.exchange.toUpperCase()}</b>{' '}
      <span title={label}>
        <Dot tone={tone} />
        <span className="vh">
          {icon} {label}
        </span>
      </span>
      <p className="n">{facts.join(' · ')}</p>
      {item.error_msg && (
        <p className="dn">
          {item.error_class && `${item.error_class}: `}
          {item.error_msg.slice(0, LONGEST_MESSAGE)}
        </p>
      )}
    </li>
  );
}
