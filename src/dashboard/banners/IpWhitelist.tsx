/*
 * Shows a warning about exchange keys once it is known that the user has some. The stored
 * dismissal is written as soon as the notice appears, while a separate local flag keeps it visible
 * until the user closes it or the component unmounts.
 */
import { useEffect, useState } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { dismissIpWhitelistNotice, isIpWhitelistNoticeDismissed } from '#core/stores/ipWhitelistNotice';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';

/** Shown once to users with exchange keys: exchanges let keys without an IP whitelist expire. */
export function IpWhitelist({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const hasKeys = Boolean(useServiceQuery(credentialsQuery()).data?.items?.length);
  // The function is passed without calling it, so React reads the store on the first render only.
  // The write in the effect below therefore doesn't hide the notice at once.
  const [isDismissed, setIsDismissed] = useState(isIpWhitelistNoticeDismissed);
  const isShown = hasKeys && !isDismissed;
  // Waits for isShown, so a user whose keys haven't loaded, or who has none, doesn't use up the
  // one showing.
  useEffect(() => {
    if (isShown) dismissIpWhitelistNotice();
  }, [isShown]);
  if (!isShown) return null;
  return (
    <Note
      tone="warn"
      end={
        <span className="row">
          <Button look="quiet" size="sm" onClick={() => setIsDismissed(true)}>
            {t('dash.coba.nanti')}
          </Button>
          <Button size="sm" onClick={() => onNav('API Keys')}>
            {t('dash.ipwl.aksi')}
          </Button>
        </span>
      }
    >
      <b className="m">{t('dash.ipwl.title')}</b> <span className="mu">{t('dash.ipwl.sub')}</span>
    </Note>
  );
}
