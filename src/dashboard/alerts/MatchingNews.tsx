/*
 * Asks the service for headlines that fit an alert's keywords and symbol, then renders one of four
 * outcomes: a loading line, an error line, a line for no matches, or a count with the list. The
 * early returns run in that order, so the list at the end can rely on at least one match.
 */
import { alertNewsMatchesQuery } from '#core/data/alerts';
import { timeAgo } from '#core/format/ages';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { ExternalLink } from '#ui/ExternalLink';

interface MatchingNewsProps {
  readonly keywords: readonly string[];
  readonly symbol: string;
}

/** Headlines that contain the keywords of a news alert. */
export function MatchingNews({ keywords, symbol }: MatchingNewsProps) {
  const t = useTranslate();
  const { data, isError, isLoading } = useServiceQuery(alertNewsMatchesQuery(keywords, symbol));
  if (isLoading) return <p className="mu">{t('dash.loadingNews')}</p>;
  // An error replaces the list only when there is no data. If both are present, the headlines stay
  // on screen.
  if (isError && !data) return <p className="mu">{t('dash.loadNewsError')}</p>;
  const matches = data?.matches ?? [];
  if (matches.length === 0) return <p className="mu">{t('dash.noMatchingHeadlines')}</p>;
  return (
    <>
      <p>{t('dash.matchingNews', { count: matches.length })}</p>
      <ol>
        {matches.map(({ headline, url, source, matched, ts }) => (
          <li key={`${headline} ${ts}`}>
            <ExternalLink href={url}>{headline}</ExternalLink>{' '}
            <span className="mu">
              · {source || '?'}
              {matched && ` · "${matched}"`}
              {ts && ` · ${timeAgo(ts)}`}
            </span>
          </li>
        ))}
      </ol>
    </>
  );
}
