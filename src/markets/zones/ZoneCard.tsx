/*
 * Draws one entry of the zone feed as a card, with its picture, side, price band, score and
 * caption. The card changes no zone itself. Its alert and trade buttons only hand the pair to the
 * parent, which opens the dialogs. The chart button is handled here: it leaves a timeframe in a
 * store and then navigates to the pair.
 */
import { PairCell } from '#blocks/pairs/PairCell';
import { openPairWithZones } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { feedZonePrice } from '#core/format/prices';
import { cleanFeedCaption, feedTfLabel, normalizeZoneDirection, zoneSideWord } from '#core/format/zoneFeed';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import { useTranslate } from '#i18n/useTranslate';
import type { ChannelFeedItem } from '#records/zones';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Side } from '#ui/Side';
import { Tag } from '#ui/Tag';
import { upTo } from '#ui/upTo';
import { FeedPicture } from './FeedPicture';
import { chartCode } from './feedZones';

/**
 * Number of dots in the score. A dot is lit while its own number is below the entry's score.
 */
const BEST_SCORE = 5;

interface ZoneCardProps {
  readonly item: ChannelFeedItem;
  /** Called with the pair, like `onTrade`. */
  readonly onAlert: (symbol: string) => void;
  readonly onTrade: (symbol: string) => void;
  readonly onNav: NavigateTab;
}

/**
 * Expects an entry that has passed `usableItems`, since the pair, the direction and both bounds
 * are used without a check.
 */
export function ZoneCard({ item, onAlert, onTrade, onNav }: ZoneCardProps) {
  const t = useTranslate();
  const { id, symbol, zone_low, zone_high, has_image } = item;
  // The feed may leave these out. An empty timeframe or exchange hides its tag, and a missing
  // score counts as 0, which is also the number written beside the dots.
  const [tf, exchange, score] = [item.interval ?? '', item.exchange ?? '', item.score ?? 0];
  // The card knows two looks: BUY is drawn as demand and long, anything else as supply and short.
  const side = normalizeZoneDirection(item.direction);
  const caption = cleanFeedCaption(item.caption);

  function showChart(): void {
    // Set before navigating, so that the target is already in the store when the chart opens. It
    // is null for a timeframe that the chart lacks, which also replaces a target left by an
    // earlier card.
    zoneAutoDetectStore.getState().setChartTfTarget(chartCode(tf));
    // Takes the timeframe as the feed writes it, not the chart's code.
    openPairWithZones('zona-card', { symbol, tf, exchange }, onNav);
  }

  return (
    <article className={classes('zone-card', side === 'BUY' ? 'demand' : 'supply')}>
      {has_image && <FeedPicture id={id} />}
      <header>
        <PairCell pair={symbol} quote>
          {tf && <span className="mu">{feedTfLabel(tf)}</span>}
          {exchange && (
            <span title={t('autoDetect.exchangeMarketTitle', { exchange: exchange.toUpperCase() })}>
              <Tag>{exchange.toUpperCase()}</Tag>
            </span>
          )}
        </PairCell>
        <Side of={side === 'BUY' ? 'long' : 'short'}>{zoneSideWord(side).toUpperCase()}</Side>
      </header>
      <p className="band">
        <span>
          <span className="mu sm">{t('autoDetect.zonaLabel')}</span>{' '}
          <b className="n">
            {feedZonePrice(zone_low)} – {feedZonePrice(zone_high)}
          </b>
        </span>
        <span className="score">
          {upTo(BEST_SCORE).map((dot) => (
            <i key={dot} className={classes(dot < score && 'on')} />
          ))}
          <span className="sm mu">{t('autoDetect.scoreLabel', { score })}</span>
        </span>
      </p>
      {caption && <p className="caption">{caption}</p>}
      <footer>
        <Button look="quiet" title={t('autoDetect.setAlertTitle', { symbol })} onClick={() => onAlert(symbol)}>
          {t('autoDetect.setAlertBtn')}
        </Button>
        <Button look="quiet" about={symbol} onClick={showChart}>
          {t('autoDetect.viewChartBtn')}
        </Button>
        <Button className="end" title={t('autoDetect.tradeModalTitle', { symbol })} onClick={() => onTrade(symbol)}>
          Trade
        </Button>
      </footer>
    </article>
  );
}
