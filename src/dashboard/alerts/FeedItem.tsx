/*
 * Draws one row of the alerts feed: its stage, pair, rule, current price, last trigger and
 * distance, with buttons to open and delete it. A row wraps either a watched zone or an alert, and
 * isWatch tells them apart before the fields of either are read. The inner functions choose the
 * rule and the details by that kind and by the type. Nothing is stored here: opening and deleting
 * are reported to the feed, which passes the new state back as props.
 */
import { Bell, ChevronDown, ChevronRight, Eye, X } from 'lucide-react';
import type { ReactNode } from 'react';
import { AlertTypeTag } from '#blocks/alerts/AlertTypeTag';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { timeAgo } from '#core/format/ages';
import { ALERT_TYPE_COLORS } from '#core/format/dashboardAlerts';
import { formatDecimals } from '#core/format/decimals';
import { formatPriceTrimmed } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import type { Alert } from '#records/alerts';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { type Drawing, Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { DetectedZones } from './DetectedZones';
import { type FeedRow, isWatch } from './feedRows';
import { MatchingNews } from './MatchingNews';
import { WatchedBand } from './WatchedBand';

/**
 * Signs by stage. They take the colour of the alert type, so the shape is what tells the stages
 * apart.
 */
const SIGNS = { hit: '✓', touch: '◉', near: '≈', watch: '◯' };
/**
 * Stands for either direction. It is used for each direction that SIDES lacks, such as 'any' or
 * null, and its shape is also the type of the entries there.
 */
const AROUND = { sign: '○', tone: 'mu', word: 'dash.dirAny' };
const SIDES: ReadonlyMap<string | null, typeof AROUND> = new Map([
  ['above', { sign: '↑', tone: 'up', word: 'dash.dirAbove' }],
  ['below', { sign: '↓', tone: 'dn', word: 'dash.dirBelow' }],
]);
const MOST_LETTERS = 60;

/**
 * A headline of 80 characters becomes its first 60 and an ellipsis, while one of exactly 60 is
 * left whole.
 */
const shorten = (headline: string) =>
  headline.length > MOST_LETTERS ? `${headline.slice(0, MOST_LETTERS)}…` : headline;

interface FeedItemProps {
  readonly row: FeedRow;
  readonly isOpen: boolean;
  readonly onToggle: (id: string) => void;
  /**
   * Applies to the feed as a whole, so it can be true while a different row is being deleted.
   */
  readonly isDeleting: boolean;
  readonly onDelete: (row: FeedRow) => void;
  readonly onNav: NavigateTab;
}

/** An alert or a watched zone with its trigger and the distance to it. Those for zones and news open into details. */
export function FeedItem({ row, isOpen, onToggle, isDeleting, onDelete, onNav }: FeedItemProps) {
  const t = useTranslate();
  const { id, type, pair, price, change, exchange, fired } = row;
  // A recorded hit overrides the stage based on the present price, so an alert that was reached
  // stays 'hit' after the price has moved away.
  const stage = row.hitAt === null ? row.stage : 'hit';
  // Null for a watched zone, which therefore has no line about its last trigger.
  const alert = isWatch(row) ? null : row.alert;
  const isNews = type === 'news';
  return (
    <li className={classes('feed-item', stage === 'hit' && 'hit')}>
      <span
        className={`stage ${stage}`}
        style={{ color: ALERT_TYPE_COLORS[type]?.color }}
        title={t(`dash.alertStage.${stage}`)}
      >
        {SIGNS[stage]}
      </span>
      <div className="what">
        <p>
          <AlertTypeTag type={type} />
          {pair && (
            <button
              type="button"
              className="m reach"
              title={t('dash.openChart', { pair })}
              onClick={() => openPair({ symbol: pair }, onNav)}
            >
              {pair}
            </button>
          )}
          {rule()}
          {(isNews || type === 'zone') && (
            <IconButton
              icon={isOpen ? ChevronDown : ChevronRight}
              label={t(openerKey())}
              aria-expanded={isOpen}
              onClick={() => onToggle(id)}
            />
          )}
        </p>
        <p className="sm mu">
          {t('dash.priceNow')} <span className="n f2">{formatPriceTrimmed(price)}</span>
          {change !== null && (
            <>
              {' · '}
              <span className={Number(change) >= 0 ? 'up' : 'dn'}>
                <Figure text={`${Number(change) >= 0 ? '+' : ''}${formatDecimals(Number(change), 1)}%`} />{' '}
                {t('dash.chg24h')}
              </span>
            </>
          )}
          {exchange && ` · ${exchange}`}
          {fired > 0 && (
            <>
              {' · '}
              <span className="fired">
                <Sign of={Bell}>🔔</Sign> <span className="n">{fired}×</span>
              </span>
            </>
          )}
        </p>
        {alert && <History alert={alert} />}
      </div>
      {row.isEnabled && <Distance row={row} />}
      <IconButton
        icon={X}
        label={t(isWatch(row) ? 'dash.delZoneWatchTitle' : 'dash.delAlertTitle')}
        disabled={isDeleting}
        onClick={() => onDelete(row)}
      />
      {isOpen && <div className="more">{detail()}</div>}
    </li>
  );

  // The button's label names what a press will do, so it changes with isOpen as well as with the
  // type.
  function openerKey(): string {
    if (isNews) return isOpen ? 'dash.closeNews' : 'dash.newsDetails';
    return isOpen ? 'dash.closeZones' : 'dash.zoneDetails';
  }

  function rule(): ReactNode {
    // This check also narrows the type: row.watch can be read only inside it, and row.alert only
    // after it.
    if (isWatch(row)) {
      const { zone_low, zone_high } = row.watch;
      return (
        <span className="n">
          ▭ {t('dash.zoneWatchRange', { low: formatPriceTrimmed(zone_low), high: formatPriceTrimmed(zone_high) })}
        </span>
      );
    }
    const { direction, target_price: target } = row.alert;
    // Other types have no price to wait for and show just their tag. A missing target is skipped
    // as well.
    if ((type !== 'price' && type !== 'proximity') || target === null) return null;
    const { sign, tone, word } = SIDES.get(direction) ?? AROUND;
    // A price alert for any direction fires on touch and says so. A proximity alert for any
    // direction keeps the general word from AROUND.
    const isTouch = type === 'price' && direction === 'any';
    return (
      <span>
        <span className={tone}>{sign}</span> {t(isTouch ? 'dash.dirTouch' : word)}{' '}
        <span className="n">{formatPriceTrimmed(target)}</span>
      </span>
    );
  }

  // Called only while the row is open, so the details are mounted, and their data requested, when
  // the user asks for them. The order matters: a watched zone shows its own band, and only an
  // alert gets as far as the news or the detected zones.
  function detail(): ReactNode {
    if (isWatch(row)) return <WatchedBand row={row} />;
    if (isNews) return <MatchingNews keywords={row.alert.keywords ?? []} symbol={pair} />;
    return <DetectedZones symbol={pair} tf={row.alert.tf} />;
  }
}

interface SignProps {
  readonly of: Drawing;
  /** The sign as text, for screen readers and copied lines. Few fonts can draw it, so the icon shows it. */
  readonly children: string;
}

/**
 * Pairs the icon with hidden text, so a caller must pass the sign that matches the drawing.
 */
const Sign = ({ of: drawing, children }: SignProps) => (
  <>
    <Icon of={drawing} size="s" />
    <span className="vh">{children}</span>
  </>
);

/** Last trigger of an alert, and the keywords of one for news. */
function History({ alert }: { readonly alert: Alert }) {
  const t = useTranslate();
  const { type, keywords, last_matched_headline: headline, last_matched_keyword: keyword, last_fired_at } = alert;
  // An alert for news is described here if it has keywords or a last headline. With neither, it
  // falls through to the check for price alerts below and shows nothing.
  if (type === 'news' && (keywords?.length || headline)) {
    return (
      <p className="sm mu">
        {keywords?.length ? (
          <span title={t('dash.monitoredKeywords')}>
            <Sign of={Eye}>👁</Sign> {keywords.join(', ')}
          </span>
        ) : null}
        {headline && (
          <>
            {' · '}
            <Sign of={Bell}>🔔</Sign> "{shorten(headline)}"{keyword && ` (${keyword})`}
            {last_fired_at && ` · ${timeAgo(last_fired_at)}`}
          </>
        )}
      </p>
    );
  }
  // The line needs both the time and the price of the hit. Proximity and zone alerts end here too.
  if (type !== 'price' || !alert.hit_at || alert.hit_price === null) return null;
  return (
    <p className="sm mu">
      <Sign of={Bell}>🔔</Sign> {t('dash.reached')} <span className="n">{formatPriceTrimmed(alert.hit_price)}</span> ·{' '}
      {timeAgo(alert.hit_at)}
      {alert.created_price !== null && ` · ${t('dash.createdAt')} ${formatPriceTrimmed(alert.created_price)}`}
    </p>
  );
}

/**
 * Drawn for enabled rows only. Being inside the band takes precedence over the percentage, and an
 * unknown distance draws nothing.
 */
function Distance({ row: { distance } }: { readonly row: FeedRow }) {
  const t = useTranslate();
  const { signedPct, inBand } = distance;
  if (inBand) return <span className="distance wn m">{t('dash.inBand')}</span>;
  if (signedPct === null) return null;
  // The arrow carries the sign and the number is made absolute, so −1.24 becomes "↓ 1.2%". A
  // distance of 0 points up.
  const text = `${Number(signedPct) >= 0 ? '↑' : '↓'} ${formatDecimals(Math.abs(Number(signedPct)), 1)}%`;
  return (
    <span className="distance" title={`${text} ${t('dash.toBand')}`}>
      <Figure text={text} />
    </span>
  );
}
