import { useDismissal } from '#base/useDismissal';
import { keyPermissionsQueries } from '#core/data/exchangeKeys';
import { useServiceQueries } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { ExchangeCredential } from '#records/exchangeKeys';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';

interface IpWhitelistBannerProps {
  readonly keys: readonly ExchangeCredential[];
  readonly onGuide: () => void;
}

/** Names the exchanges whose keys will expire because they have no IP whitelist. */
export function IpWhitelistBanner({ keys, onGuide }: IpWhitelistBannerProps) {
  const t = useTranslate();
  const probed = keys.filter(
    ({ exchange, mode }, index) =>
      index === keys.findIndex((first) => first.exchange === exchange && first.mode === mode),
  );
  const probes = useServiceQueries(keyPermissionsQueries(probed));
  const ending = probed.filter((_, index) => {
    const { data } = probes[index] ?? {};
    return data?.expiry_unknown === false && data.expiry_permanent === false;
  });
  const exchanges = [...new Set(ending.map(({ exchange }) => exchange))].sort();
  const day = new Date(Math.max(0, ...probes.map(({ dataUpdatedAt }) => dataUpdatedAt))).toISOString().slice(0, 10);
  const { isDismissed, dismiss } = useDismissal({ key: `ipwl-banner:${exchanges}:${day}` });

  // Wait for all answers. A dismissal belongs to the full list of exchanges, so the banner would appear again for a
  // moment while some are missing.
  if (exchanges.length === 0 || isDismissed || probes.some(({ isPending }) => isPending)) return null;
  return (
    <Note
      tone="warn"
      role="status"
      end={
        <span className="row">
          <Button size="sm" onClick={onGuide}>
            {t('apiKeysScreen.ipWhitelistGuide')}
          </Button>
          <Button size="sm" look="quiet" onClick={dismiss}>
            {t('dash.coba.nanti')}
          </Button>
        </span>
      }
    >
      {exchanges.join(', ').toUpperCase()}. <b className="m">{t('dash.ipwl.title')}.</b> {t('dash.ipwl.sub')}
    </Note>
  );
}
