/*
 * Switches between articles, table and calendar, and owns the filters that the last two share. The
 * view and the time zone live in the address, so they survive a reload. Period, impact and window
 * are component state: they outlast a change of tab but not the screen.
 */
import { useState } from 'react';
import { useSearchParamState } from '#base/useSearchParamState';
import { NEWS_VIEWS } from '#core/choices/newsFilters';
import { useTranslate } from '#i18n/useTranslate';
import { Tabs } from '#ui/Tabs';
import { Articles } from './Articles';
import { CalendarFilters } from './CalendarFilters';
import { EventDays } from './EventDays';
import { EventTable } from './EventTable';
import { type CalendarChoice, windowOf } from './eventDay';
import './newsScreen.css';

/** News screen: articles, and the calendar of events that can move the market. */
export default function NewsScreen() {
  const t = useTranslate();
  const [wanted, setView] = useSearchParamState('nview', 'articles');
  const [zone, setZone] = useSearchParamState('ntz', 'local');
  // The function runs once, on mount, so later renders don't move the window. Its 48 has to match
  // the period beside it.
  const [choice, setChoice] = useState<CalendarChoice>(() => ({ period: 48, impact: 'high', window: windowOf(48) }));
  // The address can hold any text, so an unknown view falls back to the articles.
  const view = NEWS_VIEWS.find(({ value }) => value === wanted)?.value ?? 'articles';
  // Anything other than "utc" counts as local.
  const inUtc = zone === 'utc';
  return (
    <div className="news-screen">
      <h1 className="vh">News</h1>
      <Tabs
        tall
        label={t('markets.newsViews')}
        tabs={NEWS_VIEWS.map(({ value, labelKey }) => ({ value, label: t(labelKey) }))}
        value={view}
        onChange={setView}
      >
        {view !== 'articles' && (
          <CalendarFilters
            choice={choice}
            onChange={setChoice}
            inUtc={inUtc}
            onZone={(utc) => setZone(utc ? 'utc' : 'local')}
          />
        )}
        {view === 'articles' && <Articles />}
        {view === 'table' && <EventTable choice={choice} inUtc={inUtc} />}
        {view === 'calendar' && <EventDays choice={choice} inUtc={inUtc} />}
      </Tabs>
    </div>
  );
}
