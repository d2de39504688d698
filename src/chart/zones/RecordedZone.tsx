/*
 * Loads one zone by its id and shows it as a `ZoneStory`. Until there is data or an error it shows
 * a loading text. Without a readable zone it shows an error with a button that asks again.
 */
import { zoneDetailQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { readZones } from '#engines/zones/readZones';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ZoneStory } from './ZoneStory';

interface RecordedZoneProps {
  readonly zoneId: string;
  readonly onClose: () => void;
}

/** Details of a zone or signal that the service has recorded. */
export function RecordedZone({ zoneId, onClose }: RecordedZoneProps) {
  const t = useTranslate();
  const { data: detail, isError, isFetching, refetch } = useServiceQuery(zoneDetailQuery(zoneId));
  // `readZones` takes a list. If it returns none, `zone` is undefined and the error below appears,
  // even though the request succeeded.
  const [zone] = detail?.zone ? readZones([detail.zone]) : [];
  if (!detail && !isError) return <p>{t('zoneDetail.loading')}</p>;
  if (!zone)
    return (
      <>
        <p role="alert">{t('zoneDetail.errorLoad')}</p>
        <Button busy={isFetching} onClick={() => refetch()}>
          {t('zoneDetail.retry')}
        </Button>
      </>
    );
  // Tags are cut from the narrative, so `<b>Up</b> ` becomes `Up`. An empty result makes
  // `ZoneStory` leave the paragraph out.
  return (
    <ZoneStory
      zone={zone}
      tag={zone.status === 'pending' ? null : zone.status}
      narrative={(detail?.narrative?.id ?? '').replace(/<[^>]*>/g, '').trim()}
      isFollowed={detail?.subscription?.active}
      onClose={onClose}
    />
  );
}
