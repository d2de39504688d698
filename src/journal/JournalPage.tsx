/*
 * Shows the journal: period tabs, a stepper for the day, the account filter and the view for the
 * chosen period. Day, period and filter are state of the page, so they outlast a change of tab.
 * `openingPeriod` reads the first period from the address, and an effect then removes it from
 * there. Plans get the day itself and years only its year, while the other views and the filter
 * row get the date from `dateOf`.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { currentPlace, goTo } from '#base/address';
import type { TabScreenProps } from '#blocks/screens/TabScreenProps';
import { todayInTimeZone } from '#core/format/timeZone';
import { timeZoneStore } from '#core/stores/timeZoneStore';
import { useTranslate } from '#i18n/useTranslate';
import type { DayText } from '#records/units';
import { AfterPainting } from '#ui/AfterPainting';
import { IconButton } from '#ui/IconButton';
import { Tabs } from '#ui/Tabs';
import { AccountFilterRow } from './AccountFilterRow';
import { LiveZoneClock } from './charts/LiveZoneClock';
import type { JournalAccountFilter } from './figures/accountFilter';
import { stepJournalDate } from './figures/days';
import { type PagePeriod, periodLabel } from './periodLabel';
import { PlanView } from './plan/PlanView';
import { BotExecutionsCard } from './tables/BotExecutionsCard';
import { useFreshReports } from './useFreshReports';
import { PeriodView } from './views/PeriodView';
import { YearlyView } from './views/YearlyView';
import './journalPage.css';

/**
 * Tabs in the order shown. `openingPeriod` searches the same list, so a period added here can be
 * opened from the address too. Labels are translation keys, resolved on render to follow the
 * language.
 */
const PERIODS: readonly { readonly value: PagePeriod; readonly label: string }[] = [
  { value: 'plan', label: 'journal.period.plan' },
  { value: 'daily', label: 'journal.period.daily' },
  { value: 'weekly', label: 'journal.period.weekly' },
  { value: 'monthly', label: 'journal.period.monthly' },
  { value: 'yearly', label: 'journal.period.yearly' },
  { value: 'all-time', label: 'journal.period.allTime' },
];

/**
 * Date to request a period by. Years use 1 January and all time uses today, so that all days share one cached answer.
 */
function dateOf(period: PagePeriod, day: DayText): DayText {
  if (period === 'all-time') return todayInTimeZone();
  // For `2024-08-17` a year is requested as `2024-01-01`; the remaining periods keep the day as it
  // is.
  return period === 'yearly' ? `${day.slice(0, 4)}-01-01` : day;
}

/** Today in the user's time zone, as of opening the page. Updated when the zone becomes known or changes. */
function useToday(): DayText {
  const { zone } = useStore(timeZoneStore);
  // The zone is kept beside the date to tell which zone the date was worked out for.
  const [opened, setOpened] = useState({ zone, today: todayInTimeZone() });
  // Setting state while rendering makes React render again at once, before the old date is shown.
  // Afterwards the zones are equal, which ends the repetition.
  if (opened.zone !== zone) setOpened({ zone, today: todayInTimeZone() });
  return opened.today;
}

/** Query parameter with which other screens open a period. */
const ASKED_PERIOD = 'jperiod';

function openingPeriod(): PagePeriod {
  const asked = currentPlace().query.get(ASKED_PERIOD);
  // A missing or unknown value matches no tab and opens the daily period.
  return PERIODS.find(({ value }) => value === asked)?.value ?? 'daily';
}

/** The journal. All its views share one day and show the period around it. */
export default function JournalPage({ onNav }: TabScreenProps) {
  const t = useTranslate();
  useFreshReports();
  const today = useToday();
  // Null until the user steps or opens a day. Until then the page follows `today`, even when a
  // change of zone moves it.
  const [chosenDay, setDay] = useState<DayText | null>(null);
  const day = chosenDay ?? today;
  // Passed as a function, so it runs only for the first render, before the effect below clears the
  // address.
  const [period, setPeriod] = useState(openingPeriod);
  const [acctFilter, setAcctFilter] = useState<JournalAccountFilter>('all');

  useEffect(() => {
    // Left in the address, the parameter would override the default again after a reload.
    if (currentPlace().query.get(ASKED_PERIOD)) goTo({ change: { [ASKED_PERIOD]: null } }, 'replace');
  }, []);

  // Makes a click handler that moves by `count` periods, backwards when negative. It starts from
  // the displayed day, so the first step counts from today.
  const step = (count: number) => () => setDay(stepJournalDate(period, day, count));
  const date = dateOf(period, day);
  const views = { acctFilter, onNav };
  return (
    <div className="plate journal-page" data-screen-label="Journal">
      <Tabs
        label={t('journal.main.title')}
        tabs={PERIODS.map(({ value, label }) => ({ value, label: t(label) }))}
        value={period}
        onChange={setPeriod}
        tall
        start={<h1 title={t('journal.main.subtitle')}>{t('journal.main.title')}</h1>}
        end={
          <>
            <div className="step">
              {period !== 'all-time' && (
                <IconButton icon={ChevronLeft} label={t('journal.period.prev')} onClick={step(-1)} />
              )}
              <b>{periodLabel(period, day, today)}</b>
              {period !== 'all-time' && (
                <IconButton icon={ChevronRight} label={t('journal.period.next')} onClick={step(1)} />
              )}
            </div>
            <LiveZoneClock />
          </>
        }
      >
        {period === 'plan' ? (
          <PlanView date={day} />
        ) : (
          <>
            <AccountFilterRow period={period} date={date} {...{ acctFilter, setAcctFilter, onNav }} />
            {period === 'yearly' ? (
              <YearlyView {...views} year={Number(day.slice(0, 4))} />
            ) : (
              <PeriodView
                key={period}
                {...views}
                period={period}
                date={date}
                onOpenDay={(opened) => {
                  // Day and period change together in one render, so the daily view never appears
                  // with the old day. `PeriodView` has the period as its key and therefore starts
                  // afresh.
                  setDay(opened);
                  setPeriod('daily');
                  // Otherwise the daily view could open at the scroll position of the view just
                  // left.
                  window.scrollTo(0, 0);
                }}
              />
            )}
            {acctFilter !== 'manual' && (
              <AfterPainting>
                <BotExecutionsCard period={period} date={date} />
              </AfterPainting>
            )}
          </>
        )}
      </Tabs>
    </div>
  );
}
