/*
 * Reads a comma-separated text from the system information and lists its parts, with a button that
 * copies them all, one per line. The outcome of copying is told in a toast.
 */
import { systemInfoQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import { CopyButton } from '#ui/CopyButton';
import './ipAddresses.css';

/** The service's IP addresses, which a key with an IP whitelist has to allow. */
export function IpAddresses() {
  const t = useTranslate();
  // Undefined until there is an answer. In that time neither the list nor the text for no
  // addresses is drawn, since nothing is known yet.
  const { data: system } = useServiceQuery(systemInfoQuery());
  // Spaces and empty parts are dropped: `a, b,` gives `a` and `b`.
  const addresses = (system?.whitelist_ip ?? '')
    .split(',')
    .map((part) => part.trim())
    .filter(Boolean);
  const reportCopied = (isCopied: boolean) =>
    isCopied ? toast.success(t('ipwl.copied')) : toast.error(t('ipwl.copyFailed'));
  return (
    <div className="ip-addresses">
      <span className="lab">{t('ipwl.ipLabel')}</span>
      {addresses.length > 0 ? (
        <>
          <ul>
            {addresses.map((address) => (
              <li key={address}>{address}</li>
            ))}
          </ul>
          <CopyButton text={addresses.join('\n')} label={t('ipwl.copyAll')} look="plain" onDone={reportCopied} />
        </>
      ) : (
        system && <p>{t('ipwl.noIp')}</p>
      )}
    </div>
  );
}
