/*
 * Offers two actions for a pair in one dialog: a digest of its zones, or a watch on a single zone.
 * The digest needs only the pair, while a watch is built from the zone that was picked. Either
 * action starts its request and closes the dialog straight away, without waiting for the result.
 */
import { useZoneWatchActions } from '#core/data/useZoneWatchActions';
import { sendZoneDigestMutation } from '#core/data/zones';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import type { ChannelFeedItem } from '#records/zones';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';
import { type FeedZone, zonesOfSymbol } from './feedZones';
import { ZoneLine } from './ZoneLine';

interface ZoneAlertDialogProps {
  readonly symbol: string;
  readonly items: readonly ChannelFeedItem[];
  readonly open: boolean;
  readonly onClose: () => void;
}

/**
 * Dialog that sends all zones of a pair to the user, or starts a watch on one of them. Both report their own outcome.
 */
export function ZoneAlertDialog({ symbol, items, open, onClose }: ZoneAlertDialogProps) {
  const t = useTranslate();
  const digest = useServiceMutation(sendZoneDigestMutation);
  // This flag is separate from that of the digest. While a watch is being created, the buttons of
  // all zones are disabled, but the digest can still be sent.
  const { create, isPending } = useZoneWatchActions();
  // These are the same zones, in the same order, as the deploy dialog lists for this pair, so #2
  // means the same zone in both.
  const zones = zonesOfSymbol(symbol, items);

  function watch({ id, exchange, zone_low: low, zone_high: high }: FeedZone): void {
    // The zone's id goes along as the reference to its source. The bounds are copied from the zone
    // as they are, and `exchange` may be null.
    create({ pair: symbol, exchange, low, high, source: 'broadcast', sourceRef: id });
    onClose();
  }
  return (
    <Dialog open={open} onClose={onClose} title={t('autoDetect.setAlertModalTitle', { symbol })}>
      <p className="hint">{t('autoDetect.setAlertNote')}</p>
      <p className="zone-line">
        {t('autoDetect.digestRowLabel')}
        <Button
          size="sm"
          title={t('autoDetect.setAlertTitle', { symbol })}
          disabled={digest.pending}
          onClick={() => {
            digest.run(symbol);
            onClose();
          }}
        >
          {t('autoDetect.digestSendBtn')}
        </Button>
      </p>
      {zones.length === 0 && <p className="mu">{t('autoDetect.symEmpty', { symbol })}</p>}
      {zones.map((zone, index) => (
        <ZoneLine key={zone.id} zone={zone} number={index + 1}>
          <Button size="sm" about={`#${index + 1}`} disabled={isPending} onClick={() => watch(zone)}>
            {t('autoDetect.setAlertPickBtn')}
          </Button>
        </ZoneLine>
      ))}
    </Dialog>
  );
}
