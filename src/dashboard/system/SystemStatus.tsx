/*
 * Shows a coloured dot, a status text and an age from the heartbeat query, with a line below it
 * during a news event. The status is looked up in `LOOKS`, and a failed request overrides it. The
 * news line is a component of its own, so its check by the second does not render the whole status
 * again.
 */
import { TriangleAlert } from 'lucide-react';
import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { heartbeatQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { type AwaitedNews, useNewsWindow } from '#dashboard/useNewsWindow';
import { useTranslate } from '#i18n/useTranslate';
import type { Heartbeat } from '#records/system';
import { Button } from '#ui/Button';
import { Dot } from '#ui/Dot';
import { Icon } from '#ui/Icon';
import { PanelHead } from '#ui/PanelHead';
import { Skeleton } from '#ui/Skeleton';
import type { Tone } from '#ui/tone';

/**
 * The type demands an entry for each status of `Heartbeat`, so a new one must be added here to
 * compile.
 */
const LOOKS: { readonly [Status in Heartbeat['status']]: readonly [text: string, tone: Tone] } = {
  ALIVE: ['dash.hbOperational', 'bull'],
  STALE: ['dash.hbScannerStale', 'warn'],
  ERROR: ['dash.hbError', 'bear'],
};

/** Whether automatic trading works, and whether it pauses for a news event. */
export function SystemStatus({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const { data, isError } = useServiceQuery(heartbeatQuery());
  const news = useNewsWindow();
  // A status that the table lacks is shown as an error. Without data this stays undefined.
  const known = data && (LOOKS[data.status] ?? LOOKS.ERROR);
  // An error wins over older data, whose age is then hidden too. While loading, just the quiet
  // tone is used, because a skeleton stands in for the text.
  const [text, tone] = isError ? (['dash.hbUnreachable', 'bear'] as const) : (known ?? ['ui.loading', 'quiet']);
  return (
    <section className="system-status">
      <PanelHead
        title={t('dash.systemStatus')}
        end={
          <Button look="quiet" size="sm" onClick={() => onNav('Settings')}>
            {t('dash.settings')}
          </Button>
        }
      />
      <div className="body">
        <p className="row">
          <Dot tone={tone} />
          {known || isError ? <b className="m">{t(text)}</b> : <Skeleton width="60%" />}
          {data && !isError && <span className="end n sm mu">{age(data.alive_duration_sec ?? 0)}</span>}
        </p>
        {news && <NewsPause news={news} />}
      </div>
    </section>
  );

  // Rounds down to whole units: 59 stays in seconds, 3599 gives 59 minutes and 7300 gives 2 hours.
  function age(seconds: number): string {
    if (seconds < 60) return t('dash.shortAgoSec', { n: seconds });
    if (seconds < 3600) return t('dash.shortAgoMin', { n: Math.floor(seconds / 60) });
    return t('dash.agoHour', { n: Math.floor(seconds / 3600) });
  }
}

/**
 * Shown once the event has begun, because entries are paused only from then on. Until then the `NewsAhead` notice
 * counts down.
 */
function NewsPause({ news }: { readonly news: AwaitedNews }) {
  const t = useTranslate();
  // The snapshot is a boolean, so the line renders again when it flips, not at each tick.
  const isOn = useSyncExternalStore(everySecond, () => news.secondsLeft() === 0);
  if (!isOn) return null;
  return (
    <p className="row wn">
      <Icon of={TriangleAlert} size="s" />
      <span>
        <b className="m">{news.title}</b> · {t('dash.newsPauseWindow')}
      </span>
    </p>
  );
}
