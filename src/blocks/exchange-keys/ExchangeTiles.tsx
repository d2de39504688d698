/*
 * Loads the list of exchanges and offers them as radio tiles with logo and name. `ListStates`
 * decides from the request whether the tiles or a loading or failure text is drawn. The selection
 * is not kept here: the parent holds the slug, passes it as `value` and gets a new one through
 * `onChange`.
 */
import type { ReactNode } from 'react';
import { ExchangeLogo } from '#blocks/marks/ExchangeLogo';
import { exchangeListQuery } from '#core/data/exchangeKeys';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { ListStates } from '#ui/ListStates';
import { RadioTiles } from '#ui/RadioTiles';
import './exchangeTiles.css';

/**
 * `look` goes to `RadioTiles` unchanged, and `detail` is a single node repeated in each tile, so
 * it cannot differ between exchanges.
 */
interface ExchangeTilesProps {
  readonly label: string;
  /**
   * Slug of the chosen exchange, or null while there is no choice.
   */
  readonly value: string | null;
  /**
   * Gets only the slug; a caller that needs the modes or the passphrase rule has to find the
   * exchange itself.
   */
  readonly onChange: (slug: string) => void;
  readonly look?: 'tiles' | 'rows';
  /** A second line below each name. */
  readonly detail?: ReactNode;
}

/** The exchanges for which keys can be connected. */
export function ExchangeTiles({ label, value, onChange, look, detail }: ExchangeTilesProps) {
  const t = useTranslate();
  // Used twice below: its data supplies the tiles, and the query itself tells `ListStates` how the
  // request is doing.
  const list = useServiceQuery(exchangeListQuery(true));
  return (
    <ListStates
      // An empty list counts as one that is still loading.
      items={list.data?.exchanges?.length ? list.data.exchanges : undefined}
      request={list}
      loading={t('connectKey.loadingExchanges')}
      failed={t('connectKey.failedExchanges')}
      empty={null}
      expected={1}
    >
      {(exchanges) => (
        <RadioTiles
          className="exchange-tiles"
          label={label}
          look={look}
          value={value}
          onChange={onChange}
          tiles={exchanges.map(({ slug, display_name, icon }) => ({
            value: slug,
            content: (
              <>
                <ExchangeLogo slug={slug} emoji={icon || undefined} />
                <span>
                  <span className="name">{display_name}</span>
                  {detail && <span className="detail">{detail}</span>}
                </span>
              </>
            ),
          }))}
        />
      )}
    </ListStates>
  );
}
