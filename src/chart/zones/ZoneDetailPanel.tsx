/*
 * Frames the details of a pressed zone and chooses where they come from. The form of the id
 * decides: overlay ids are shown from the zone that the chart passes in, other ids are loaded by
 * `RecordedZone`. Both ways end in `ZoneStory` and share the same `onClose`.
 */
import { Search, X } from 'lucide-react';
import type { ChartZone } from '#engines/zones/ChartZone';
import { isOverlayZoneId } from '#engines/zones/isOverlayZoneId';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { useClosable } from '#ui/overlays/useClosable';
import { RecordedZone } from './RecordedZone';
import { ZoneStory } from './ZoneStory';
import './zoneDetail.css';

interface ZoneDetailPanelProps {
  readonly zoneId: string;
  /** Undefined when the zone has left the chart. */
  readonly zone: ChartZone | undefined;
  readonly onClose: () => void;
}

/** Details of a pressed zone. The chart behind the panel stays in use. */
export function ZoneDetailPanel({ zoneId, zone, onClose }: ZoneDetailPanelProps) {
  const t = useTranslate();
  useClosable(true, onClose);
  return (
    <div className="zone-detail page-sheet" role="dialog" aria-label="Zone detail">
      <header>
        <Icon of={Search} />
        <b>
          <span className="vh">🔍 </span>
          {t('zoneDetail.detected')}
        </b>
        <IconButton icon={X} label={t('zoneDetail.closeEsc')} onClick={onClose} />
      </header>
      <div className="rows scroll">
        {isOverlayZoneId(zoneId) ? (
          <FoundZone zone={zone} onClose={onClose} />
        ) : (
          <RecordedZone zoneId={zoneId} onClose={onClose} />
        )}
      </div>
    </div>
  );
}

/** Details of a detected zone. The chart has all data about it. */
function FoundZone({ zone, onClose }: Omit<ZoneDetailPanelProps, 'zoneId'>) {
  const t = useTranslate();
  // The panel stays open when its zone drops out of the chart's list, for example after new data,
  // so this case needs a text of its own.
  if (!zone) return <p role="alert">{t('zoneDetail.zoneDataUnavailable')}</p>;
  // Zones from this source get a tag and their own narrative; all other sources share the default
  // text and have no tag.
  const isBroadcast = zone.source === 'channel_auto';
  return (
    <ZoneStory
      zone={zone}
      tag={isBroadcast ? t('zoneDetail.broadcast') : null}
      narrative={t(isBroadcast ? 'zoneDetail.narrativeBroadcast' : 'zoneDetail.narrativeDefault')}
      onClose={onClose}
    />
  );
}
