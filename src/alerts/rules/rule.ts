/*
 * Turns alerts and watched zones into one row shape with finished texts, so that the list can show
 * both alike. Each kind has its own converter, and the `alert` field keeps the original, or null,
 * for code that must tell them apart. Texts are translated when a rule is built and don't change
 * afterwards.
 */
import { shortMoment } from '#core/format/ages';
import {
  alertTriggerText,
  alertTypeLabel,
  describeAlert,
  formatAlertNumber,
  ZONE_EVENTS,
} from '#core/format/alertTexts';
import { MISSING } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import type { Alert, ZoneWatch } from '#records/alerts';
import { toMs } from '#records/units';

/** An alert or a watched zone, as a row of the list. */
export interface Rule {
  readonly id: string;
  readonly isOn: boolean;
  readonly name: string;
  readonly detail: string;
  readonly trigger: string;
  /**
   * Null if there is nothing to say about the expiry, as for all watched zones; the row then
   * leaves the line out.
   */
  readonly expiry: string | null;
  readonly pair: string | null;
  /**
   * Already text: an alert without a count shows `MISSING`, a watched zone without one shows 0.
   */
  readonly fired: string;
  /** Null for watched zones, which can't be edited. */
  readonly alert: Alert | null;
}

function expiryNote({ expiry_mode, expires_at }: Alert): string | null {
  const label = translate('alertExpiry.rowLabel');
  if (expiry_mode === 'never') return `${label}: ${translate('alertExpiry.valueNever')}`;
  // Other modes than `never` and `at` get no note, nor does `at` without a time.
  if (expiry_mode !== 'at' || !expires_at) return null;
  return `${label}: ${shortMoment(toMs(expires_at))}`;
}

export const ruleOfAlert = (alert: Alert): Rule => ({
  id: alert.id,
  isOn: alert.enabled,
  name: alertTypeLabel(alert.type),
  detail: describeAlert(alert),
  trigger: alertTriggerText(alert),
  expiry: expiryNote(alert),
  pair: alert.pair,
  fired: String(alert.fired_count ?? MISSING),
  alert,
});

export function ruleOfWatch(watch: ZoneWatch): Rule {
  const { id, enabled, zone_low, zone_high, events, pair, fire_count } = watch;
  // Goes through `ZONE_EVENTS`, so the texts keep that order whatever the order in `events`.
  // Events that are off add nothing. Two that are on give "first · second"; none gives an empty
  // text, which is replaced below by the one for no event. If `events` itself is missing, the
  // trigger is `MISSING`.
  const eventTexts = ZONE_EVENTS.flatMap((event) => (events?.[event.id] ? translate(event.text) : []));
  return {
    id,
    isOn: enabled,
    name: translate('alerts.zoneWatchType'),
    detail: `${formatAlertNumber(zone_low)} – ${formatAlertNumber(zone_high)}`,
    trigger: events ? eventTexts.join(' · ') || translate('alerts.zoneWatchNoEvent') : MISSING,
    expiry: null,
    pair,
    fired: String(fire_count ?? 0),
    alert: null,
  };
}
