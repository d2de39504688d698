import { ServiceImage } from '#blocks/images/ServiceImage';
import { servicePath } from '#core/api/servicePath';
import { useTranslate } from '#i18n/useTranslate';

/** Chart on which the service detected a zone. */
export function FeedPicture({ id }: { readonly id: string }) {
  const t = useTranslate();
  return <ServiceImage path={servicePath('GET /channel/feed/{id}/image', { id })} alt={t('autoDetect.zoneShotAlt')} />;
}
