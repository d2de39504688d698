/*
 * Renders the details of one watched zone as label and value pairs. Almost everything comes from
 * the watch record in the row; only the marking of events that apply now depends on the market
 * price, through eventsNow. The bounds are turned into sorted numbers just to word where the price
 * stood when the watch was created.
 */
import { numberOrNull } from '#base/numberOrNull';
import { shortMoment } from '#core/format/ages';
import { ZONE_EVENTS } from '#core/format/alertTexts';
import { formatPriceTrimmed } from '#core/format/prices';
import { MISSING } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import { toMs } from '#records/units';
import { classes } from '#ui/classes';
import { KeyValue } from '#ui/KeyValue';
import { eventsNow, type WatchRow } from './feedRows';

const SHORT = { approach: 'dash.zwEvApproach', touch_near: 'dash.zwEvTouch', touch_far: 'dash.zwEvBreak' };

/**
 * Any other value of armed_from, null included, finds no entry here and is worded as inside.
 */
const SIDES: ReadonlyMap<string | null, string> = new Map([
  ['above', 'dash.zwSideAbove'],
  ['below', 'dash.zwSideBelow'],
]);

/** Details of a watched zone: its bounds, and which of its events apply now. */
export function WatchedBand({ row }: { readonly row: WatchRow }) {
  const t = useTranslate();
  const { zone_low, zone_high, armed_from, created_price, events, source, expires_at } = row.watch;
  // The comparator is needed because a plain sort compares as text and would put 100 before 95.
  const [low, high] = [Number(zone_low), Number(zone_high)].sort((one, other) => one - other);
  // A missing price becomes 0, and the row for it is then left out by the test for a price above
  // 0.
  const placed = numberOrNull(created_price) ?? 0;
  const isNow = eventsNow(row);

  // With a zone of 95 to 97, a price of 120 reads as above and 94 as below. A price exactly on a
  // bound, such as 97, counts as inside.
  function place(): string {
    if (placed < Number(low)) return t('dash.zwPlacedBelow');
    return t(placed > Number(high) ? 'dash.zwPlacedAbove' : 'dash.zwPlacedInside');
  }
  return (
    <dl>
      <KeyValue label={t('dash.zoneWatchUpper')}>{formatPriceTrimmed(zone_high)}</KeyValue>
      <KeyValue label={t('dash.zoneWatchLower')}>{formatPriceTrimmed(zone_low)}</KeyValue>
      <KeyValue label={t('dash.zwSideLabel')}>{t(SIDES.get(armed_from) ?? 'dash.zwSideInside')}</KeyValue>
      {placed > 0 && (
        <KeyValue label={t('dash.zwPlacedLabel')}>
          {formatPriceTrimmed(placed)} · {place()}
        </KeyValue>
      )}
      <KeyValue label={t('dash.zoneWatchEvents')}>
        {!events && MISSING}
        {events &&
          ZONE_EVENTS.map(({ id, text }) => {
            const isOn = events[id];
            // An event that is switched off is not marked as met even when the price fulfils it,
            // so a tag can't be both highlighted and dimmed.
            const isMet = isOn && isNow[id];
            const title = [t(text), !isOn && t('dash.zwEvOff'), isMet && t('dash.zwEvNow')].filter(Boolean).join(' · ');
            return (
              <span key={id} className={classes('tag', isMet && 'warn', !isOn && 'off')} title={title}>
                {t(SHORT[id])}
              </span>
            );
          })}
      </KeyValue>
      <KeyValue label={t('dash.zoneWatchSource')}>{source}</KeyValue>
      <KeyValue label={t('alertExpiry.rowLabel')}>
        {expires_at ? shortMoment(toMs(expires_at), 'numeric') : t('alertExpiry.valueNever')}
      </KeyValue>
    </dl>
  );
}
