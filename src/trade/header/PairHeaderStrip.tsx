/*
 * Merges three sources of figures for one pair: the socket's ticker, a polled ticker query, and
 * the price and change that come with the pair itself. The exchange is settled first, since both
 * the query and the socket depend on it, and the query's key goes to the socket hook too. Figures
 * that are needed as numbers are then turned into a number or null once, so that colours, texts
 * and the dollar value of the open interest agree. The picker is rendered only if the parent
 * passes a callback, and its open state is held here.
 */
import { ChevronDown } from 'lucide-react';
import { useRef, useState } from 'react';
import { useStore } from 'zustand';
import { numberOrNull } from '#base/numberOrNull';
import { Countdown } from '#blocks/clock/Countdown';
import { PairPicker } from '#blocks/pair-picker/PairPicker';
import { tickerQuery } from '#core/data/market';
import { preferredExchange } from '#core/data/preferredExchange';
import { formatCompact, formatCompactPrice } from '#core/format/compactAmounts';
import type { PairView } from '#core/format/pairView';
import { formatChangeBadge, formatFundingRate } from '#core/format/percents';
import { formatPrice } from '#core/format/prices';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTicker } from '#core/realtime/useTicker';
import { replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { Numeric } from '#records/units';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { Stat } from '#ui/Stat';
import { Tag } from '#ui/Tag';
import { useScrolls } from '#ui/useScrolls';
import './pairHeader.css';

interface PairHeaderStripProps {
  readonly pair: PairView;
  /** Makes the pair's name a button that opens the picker. */
  readonly onSelectSymbol?: (symbol: string) => void;
}

/** Market data of the traded pair. Polled figures stand in for those of the socket. */
export function PairHeaderStrip({ pair, onSelectSymbol }: PairHeaderStripProps) {
  const t = useTranslate();
  const [isPicking, setIsPicking] = useState(false);
  // Uses `||`, not `??`, so an empty preference or an empty exchange of the pair also falls
  // through to the next choice.
  const exchange = useLiveValue(preferredExchange) || pair.exchange || MAIN_EXCHANGE;
  const query = tickerQuery(pair.sym, exchange);
  const { data: polled } = useServiceQuery(query);
  // An old ticker keeps its figures on screen: `isOld` only adds a class to the section.
  const { ticker: live, isOld } = useTicker(pair.sym, exchange, query.queryKey);
  const isReplaying = useStore(replayStore, ({ active }) => active);
  const figures = useRef<HTMLDivElement>(null);
  // The row takes the keyboard focus only while this is true. Then it can be scrolled with the
  // keys, and otherwise it is no needless tab stop.
  const scrolls = useScrolls(figures);

  // The pair's own price comes last and counts only above zero, so a price of 0 there gives null,
  // not a price. The choice between socket and poll is made before the conversion: a socket value
  // that is present but turns out as null is followed by the pair's price, not by the polled one.
  const last = numberOrNull(live?.last_price ?? polled?.last_price) ?? (pair.price > 0 ? pair.price : null);
  const known = numberOrNull(live?.change_24h_pct ?? polled?.price_24h_pct);
  // The pair's own change stands in only if some price is known. With no price from any source the
  // change is null as well, so the strip shows no change beside an empty price.
  const change = known ?? (last === null ? null : pair.change);
  const funding = numberOrNull(live?.funding_rate ?? polled?.funding_rate);
  // Comes from the poll alone. It is counted in the base coin, so the dollar value below
  // multiplies it by `last`: 2,000 coins at 50 are worth $100,000. That part is left out while
  // either number is null.
  const interest = numberOrNull(polled?.open_interest);
  // Zero counts as up. Null gets no class, so an unknown figure isn't coloured.
  const tone = (number: number | null) => (number === null ? undefined : number >= 0 ? 'up' : 'dn');
  const price = (amount: Numeric | undefined) => <Figure text={formatPrice(amount)} />;

  return (
    <section className={classes('pair-strip', isOld && 'old')} aria-label={t('pairHeader.aria', { pair: pair.sym })}>
      <div className="last-price">
        <h1 className="lab" title={pair.sym}>
          {onSelectSymbol ? (
            <button type="button" aria-haspopup="dialog" aria-expanded={isPicking} onClick={() => setIsPicking(true)}>
              {pair.base}USDT
              <Icon of={ChevronDown} size="s" />
            </button>
          ) : (
            `${pair.base}USDT`
          )}{' '}
          <span>{t('pairHeader.lastPrice')}</span>
          {isReplaying && (
            <span title={t('pairHeader.nowHint')}>
              <Tag tone="warn">{t('pairHeader.now')}</Tag>
            </span>
          )}
          {pair.exchange && <Tag>{exchange.toUpperCase().replaceAll('_', ' ')}</Tag>}
        </h1>
        <Figure className={classes('last', tone(change))} text={formatPrice(last)} />
      </div>
      {onSelectSymbol && (
        <PairPicker
          open={isPicking}
          onClose={() => setIsPicking(false)}
          onSelect={onSelectSymbol}
          activeSymbol={pair.sym}
        />
      )}
      <div ref={figures} className="figures fades" {...(scrolls && { tabIndex: 0, role: 'group' })}>
        <Stat label={t('pairHeader.indexPrice')}>{price(live?.index_price ?? polled?.index_price)}</Stat>
        <Stat label={t('pairHeader.markPrice')}>{price(live?.mark_price ?? polled?.mark_price)}</Stat>
        <Stat label={t('pairHeader.change24h')}>
          <Figure className={tone(change)} text={change === null ? null : formatChangeBadge(change).text} />
        </Stat>
        <Stat label={t('pairHeader.high24h')}>{price(live?.high_24h ?? polled?.high_24h)}</Stat>
        <Stat label={t('pairHeader.low24h')}>{price(live?.low_24h ?? polled?.low_24h)}</Stat>
        <Stat label={t('pairHeader.turnover24h')}>{formatCompact(polled?.turnover_24h)}</Stat>
        <Stat label={t('pairHeader.openInterest', { base: pair.base })}>
          {formatCompactPrice(interest)}
          {interest !== null && last !== null && (
            <span className="mu">
              {' · '}
              <Figure text={`$${formatCompact(interest * last)}`} />
            </span>
          )}
        </Stat>
        <Stat label={t('pairHeader.fundingCountdown')}>
          <span className={tone(funding)}>{formatFundingRate(funding)}</span>
          {' / '}
          <Countdown to={live?.next_funding_time ?? polled?.next_funding_time} />
        </Stat>
      </div>
    </section>
  );
}
