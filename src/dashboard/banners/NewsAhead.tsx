import { Circle, Pause } from 'lucide-react';
import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { formatCountdown } from '#core/format/durations';
import { type AwaitedNews, useNewsWindow } from '#dashboard/useNewsWindow';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { Note } from '#ui/Note';
import './newsAhead.css';

/** Seconds before the event from which the notice says that automatic trading will pause for it. */
const SOON_S = 30 * 60;

const IMPACTS: ReadonlyMap<string, string> = new Map([
  ['high', 'markets.newsImpactHigh'],
  ['medium', 'markets.newsImpactMedium'],
  ['low', 'markets.newsImpactLow'],
]);

/** Stays at the end of a line, and never begins the next one. */
const DOT = '\u00a0· ';

/** Notice about a news event that moves markets, with a countdown. */
export function NewsAhead() {
  const news = useNewsWindow();
  return news && <Event news={news} />;
}

function Event({ news }: { readonly news: AwaitedNews }) {
  const t = useTranslate();
  const left = useSyncExternalStore(everySecond, news.secondsLeft);
  const impact = IMPACTS.get(news.impact_level);
  const isHigh = news.impact_level === 'high';
  return (
    <Note
      tone="warn"
      icon={Circle}
      className={classes('news-ahead', isHigh && 'high')}
      end={
        <span className="n m lg" role="timer">
          {left > 0 ? formatCountdown(left) : t('dash.newsNow')}
        </span>
      }
    >
      <b className="m">{news.title}</b> <span className="n">{news.pair}</span>
      {impact && (
        <span className="f2">
          {DOT}
          {t('markets.newsImpact')}: {t(impact)}
        </span>
      )}
      {news.description && (
        <span className="f2">
          {DOT}
          {news.description}
        </span>
      )}{' '}
      {left > 0 && left <= SOON_S && (
        <span className={classes('soon', isHigh ? 'dn' : 'wn')}>
          <Icon of={Pause} size="s" />
          <span className="vh">⏸ </span>
          {t('dash.newsPausingSoon')}
        </span>
      )}
    </Note>
  );
}
