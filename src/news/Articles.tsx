/*
 * Shows the latest articles as tiles, each a link with a picture, source, age and headline.
 * Everything comes from one query. While it has no data, and when its list is empty, the component
 * renders nothing at all, not even the hidden heading.
 */
import { Ago } from '#blocks/clock/Ago';
import { newsArticlesQuery } from '#core/data/news';
import { newsRelativeTime } from '#core/format/ages';
import { MISSING } from '#core/format/writeNumber';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { ExternalLink } from '#ui/ExternalLink';
import { Tiles } from '#ui/Tiles';
import { NewsThumbnail } from './NewsThumbnail';

/**
 * Goes to the query as its argument. The list isn't cut again here, so there are as many tiles as
 * the answer has items.
 */
const MOST = 30;

/** Latest articles. Each opens on the site that published it. */
export function Articles() {
  const t = useTranslate();
  const articles = useServiceQuery(newsArticlesQuery(MOST)).data?.items ?? [];
  if (articles.length === 0) return null;
  return (
    <>
      <h2 className="vh">{t('markets.newsLatest')}</h2>
      <Tiles label={t('markets.newsLatest')} minWidth={400}>
        {articles.map(({ url, image, source, ts, headline, description }) => (
          <ExternalLink key={`${url} ${ts} ${headline}`} className="article" href={url}>
            <NewsThumbnail image={image} source={source} />
            <span>
              <span className="from">
                {source || MISSING}
                {ts && <Ago since={ts} write={newsRelativeTime} />}
              </span>
              <b>{headline}</b>
              {description && <small>{description}</small>}
            </span>
          </ExternalLink>
        ))}
      </Tiles>
    </>
  );
}
