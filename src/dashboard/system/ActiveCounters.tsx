/*
 * Shows four counters fed by three queries: one summary holds both position counts, while grid and
 * DCA bots are counted here from their lists. The queries are treated as one unit: `figure` gives
 * the same failure or loading look to each counter. On a failure a button appears that fetches the
 * three again.
 */
import { botSummaryQuery } from '#core/data/botControl';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { isLiveBotStatus } from '#engines/bots/committedCapital';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { PanelHead } from '#ui/PanelHead';
import { Skeleton } from '#ui/Skeleton';
import { Source } from '#ui/Source';

/**
 * Asks for nothing but `status`, so one filter fits both kinds of bot.
 */
const isThere = ({ status }: { readonly status: string }) => isLiveBotStatus(status);

/** Numbers of open positions and live bots, by source. */
export function ActiveCounters() {
  const t = useTranslate();
  const summary = useServiceQuery(botSummaryQuery());
  const grid = useServiceQuery(gridBotsQuery());
  const dca = useServiceQuery(dcaBotsQuery());
  const requests = [summary, grid, dca];
  const hasFailed = requests.some(({ isError }) => isError);
  const isLoading = requests.some((request) => request.isLoading);
  // A count is undefined as long as its query has no data. `as const` keeps the labels as exact
  // keys for `t`.
  const counters = [
    { source: 'auto', label: 'dash.counterAutoPos', count: summary.data?.auto_count },
    { source: 'manual', label: 'dash.counterManualPos', count: summary.data?.manual_count },
    { source: 'grid', label: 'dash.counterGridBot', count: grid.data?.items.filter(isThere).length },
    { source: 'dca', label: 'dash.counterDcaBot', count: dca.data?.items.filter(isThere).length },
  ] as const;

  // Failure is checked before loading. If just the grid query fails, the other three counters lose
  // their numbers as well. A count still absent after loading shows as 0.
  function figure(count: number | undefined) {
    if (hasFailed) return <Figure text={null} />;
    return isLoading ? <Skeleton width="2ch" /> : (count ?? 0);
  }
  return (
    <section>
      <PanelHead
        title={t('dash.activeCounters')}
        end={
          hasFailed && (
            <Button
              look="quiet"
              size="sm"
              title={t('dash.counterSourceError')}
              onClick={() => requests.map((request) => request.refetch())}
            >
              {t('dash.retryArrow')}
            </Button>
          )
        }
      />
      <ul className="counters">
        {counters.map(({ source, label, count }) => (
          <li key={source}>
            <b className="n lg">{figure(count)}</b>
            <Source of={source}>{t(label)}</Source>
          </li>
        ))}
      </ul>
    </section>
  );
}
