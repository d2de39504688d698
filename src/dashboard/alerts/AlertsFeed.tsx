/*
 * Shows alerts and watched zones in one feed that can be filtered by type, expanded and pruned.
 * The lists from useWatched and the live tickers go through feedRows, which makes the rows; these
 * are then filtered by tab and cut to length for ListStates. The feed owns the state of the tab,
 * the length and the opened rows, and FeedItem reports back through callbacks. Deletion is shared
 * too, so while isDeleting is set the delete button of every row is disabled.
 */
import { useState } from 'react';
import { useWatched } from '#blocks/alerts/useWatched';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { useLiveTickerLookup } from '#core/data/useLivePriceLookup';
import { DASH_ALERT_TABS } from '#core/format/dashboardAlerts';
import { exchangeOf } from '#engines/alerts/exchangeOf';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Chips } from '#ui/Chips';
import { classes } from '#ui/classes';
import { ListStates } from '#ui/ListStates';
import { PanelHead } from '#ui/PanelHead';
import { FeedItem } from './FeedItem';
import { feedRows } from './feedRows';
import { useDeleteWatched } from './useDeleteWatched';
import './alertsFeed.css';

/**
 * Number of rows shown until the user asks for the whole list.
 */
const MOST = 8;

/** Alerts and watched zones, the closest to their trigger first. */
export function AlertsFeed({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const { alerts, watches, isKnown, notLoaded, request } = useWatched();
  // Tickers are looked up for the exchanges that the alerts belong to.
  const tickerOf = useLiveTickerLookup(alerts.map(exchangeOf));
  const { remove, isDeleting } = useDeleteWatched();
  const [tab, setTab] = useState<(typeof DASH_ALERT_TABS)[number]['id']>('all');
  const [isWhole, setIsWhole] = useState(false);
  // Holds row ids, not positions, so a row stays open when live prices change the order or another
  // tab is chosen.
  const [opened, setOpened] = useState<ReadonlySet<string>>(new Set());

  // The filter keeps the order that feedRows returns, so cutting the list later keeps its first
  // rows.
  const rows = feedRows(alerts, watches, tickerOf).filter(({ type }) => tab === 'all' || type === tab);
  // With 11 rows this is 3, the count on the button. With 8 or fewer it is 0 or negative and the
  // button is not drawn.
  const more = rows.length - MOST;
  // Makes a new set each time, because React skips the update if it gets the same object back.
  const toggle = (id: string) =>
    setOpened((ids) => (ids.has(id) ? new Set([...ids].filter((other) => other !== id)) : new Set([...ids, id])));
  const toAlerts = () => onNav('Alerts');
  return (
    <section className="alerts-feed">
      <PanelHead
        title={t('dash.smartAlertsTitle')}
        end={
          <>
            <Button look="quiet" size="sm" onClick={toAlerts}>
              {t('dash.thresholdConfig')}
            </Button>
            <Button look="quiet" size="sm" onClick={toAlerts}>
              {t('dash.allAlerts')}
            </Button>
          </>
        }
      >
        <Chips
          label={t('dash.alertKinds')}
          chips={DASH_ALERT_TABS.map(({ id, labelKey }) => ({ value: id, label: t(labelKey) }))}
          value={tab}
          onChange={setTab}
        />
      </PanelHead>
      <p className="hint">{t('dash.alertsSortHint')}</p>
      <div className={classes('feed scroll fades down', isWhole && 'whole')}>
        <ListStates
          items={isKnown ? (isWhole ? rows : rows.slice(0, MOST)) : undefined}
          request={request}
          loading={t('dash.loadingAlerts')}
          failed={t('dash.alertsLoadError')}
          outdated={notLoaded}
          empty={<p className="list-line">{t(tab === 'all' ? 'dash.noAlertsAny' : 'dash.noAlertsType')}</p>}
        >
          {(items) => (
            <ul>
              {items.map((row) => (
                <FeedItem
                  key={row.id}
                  row={row}
                  isOpen={opened.has(row.id)}
                  onToggle={toggle}
                  isDeleting={isDeleting}
                  onDelete={remove}
                  onNav={onNav}
                />
              ))}
            </ul>
          )}
        </ListStates>
      </div>
      {more > 0 && (
        <Button look="quiet" className="all" onClick={() => setIsWhole(!isWhole)}>
          {isWhole ? t('dash.alertsCollapse') : t('dash.alertsShowAll', { count: more })}
        </Button>
      )}
    </section>
  );
}
