/*
 * Loads the data of the markets screen once and hands it to the part chosen in the tabs. The
 * preferred exchange decides which pairs and tickers are asked for, and `marketRows` joins them
 * into the rows that the pairs panel and the pulse share. Old tickers are held back from the pulse
 * and the sentiment panel, while the pairs panel gets `figures` whole and can tell their age
 * itself. Each part sits in a boundary keyed by its value, so a switch of tabs starts with a fresh
 * one.
 */
import { Coins, Gauge, PanelLeftClose, PanelLeftOpen, ScanSearch } from 'lucide-react';
import { useMemo, useState } from 'react';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { useSearchParamState } from '#base/useSearchParamState';
import { ExchangeSwitcher } from '#blocks/exchange-switcher/ExchangeSwitcher';
import type { TabScreenProps } from '#blocks/screens/TabScreenProps';
import { pairsQuery, sentimentQuery } from '#core/data/market';
import { preferredExchange } from '#core/data/preferredExchange';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { IconButton } from '#ui/IconButton';
import { PartBoundary } from '#ui/PartBoundary';
import { Tabs } from '#ui/Tabs';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { MarketPulse } from './MarketPulse';
import { marketRows } from './pairs/marketRows';
import { PairsPanel } from './pairs/PairsPanel';
import { readFearGreed } from './sentiment/fearGreed';
import { SentimentPanel } from './sentiment/SentimentPanel';
import { useExchangeTickers } from './useExchangeTickers';
import { ZoneFeed } from './zones/ZoneFeed';
import './marketsPage.css';

/**
 * The values double as those of the `sub` search parameter, so renaming one makes addresses with
 * the former value open the pairs.
 */
const PARTS = [
  { value: 'pairs', label: 'Pairs', icon: Coins },
  { value: 'autodetect', label: 'Auto-Detect', icon: ScanSearch },
  { value: 'sentiment', label: 'Sentiment', icon: Gauge },
] as const;

/**
 * Holds `1` while folded and `0` while open. Anything else, also nothing stored, counts as open.
 */
const FOLDED_KEY = 'markets:sb';

/** Markets screen: pairs of the user's exchange, detected zones, and the sentiment of the whole market. */
export default function MarketsPage({ onNav }: TabScreenProps) {
  const t = useTranslate();
  const isPhone = usePhoneWidth();
  const [isFolded, setFolded] = useState(() => safeGetItem(FOLDED_KEY) === '1');
  const [chosen, setPart] = useSearchParamState('sub', 'pairs');
  // The parameter can hold any text, so it is looked up in the list: `sub=foo` matches no part and
  // shows the pairs.
  const part = PARTS.find(({ value }) => value === chosen)?.value ?? 'pairs';

  const exchange = useLiveValue(preferredExchange);
  const pairs = useServiceQuery(pairsQuery(exchange, undefined, 1000)).data;
  const figures = useExchangeTickers(exchange);
  const sentiment = useServiceQuery(sentimentQuery());
  const mood = readFearGreed(sentiment);
  // Until the pairs arrive, the rows are built from an empty list.
  const market = useMemo(() => marketRows(pairs ?? [], figures.tickers), [pairs, figures.tickers]);

  // A phone ignores the stored choice, because it shows the exchange switcher in place of the
  // button that would unfold the sidebar.
  const isNarrow = isFolded && !isPhone;
  const fold = () => {
    // `isFolded` is still the state before the press here, so the opposite is stored.
    safeSetItem(FOLDED_KEY, isFolded ? '0' : '1');
    setFolded(!isFolded);
  };
  return (
    <div className={classes('plate markets fills-window', isNarrow && 'folded')}>
      <h1 className="vh">Markets</h1>
      <Tabs
        label="Markets"
        tabs={PARTS.map((each) => ({ ...each, title: isNarrow ? each.label : undefined }))}
        value={part}
        onChange={setPart}
        start={
          isPhone ? (
            <ExchangeSwitcher onTab={onNav} />
          ) : (
            <IconButton
              className="fold"
              icon={isFolded ? PanelLeftOpen : PanelLeftClose}
              label={t(isFolded ? 'markets.openSidebar' : 'markets.closeSidebar')}
              onClick={fold}
            />
          )
        }
        end={!isPhone && !isFolded && <MarketPulse mood={mood} market={figures.areOld ? [] : market} />}
      >
        <PartBoundary key={part}>
          {part === 'pairs' && <PairsPanel exchange={exchange} market={market} figures={figures} onNav={onNav} />}
          {part === 'autodetect' && <ZoneFeed onNav={onNav} />}
          {part === 'sentiment' && (
            <SentimentPanel
              sentiment={sentiment.data}
              mood={mood}
              pairs={pairs}
              tickers={figures.areOld ? undefined : figures.tickers}
              exchange={exchange}
              onNav={onNav}
            />
          )}
        </PartBoundary>
      </Tabs>
    </div>
  );
}
