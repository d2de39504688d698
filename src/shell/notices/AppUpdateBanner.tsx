/*
 * Asks once after mounting whether a newer phone application exists, and shows a download link
 * until the user dismisses it. The answer goes into state, and its code is the value of the
 * dismissal, so a later update with another code is offered again.
 */
import { Download, X } from 'lucide-react';
import { useEffect, useState } from 'react';
import { isStoreBuild } from '#base/settings';
import { useDismissal } from '#base/useDismissal';
import { isNativeApp } from '#core/phone/nativeBridge';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import { Note } from '#ui/Note';
import { type AppUpdate, findAppUpdate } from './findAppUpdate';

/** Offers a newer version to users of the phone application. */
export function AppUpdateBanner() {
  const t = useTranslate();
  const [update, setUpdate] = useState<AppUpdate | null>(null);
  const { isDismissed, dismiss } = useDismissal({ key: 'cv_pembaruan_ditutup', value: update?.code ?? '' });
  useEffect(() => {
    // In a browser or a store build nothing is fetched, so `update` stays null and the banner
    // never appears.
    if (!isNativeApp() || isStoreBuild) return;
    const leaving = new AbortController();
    // The check of `aborted` drops an answer that arrives after unmounting.
    findAppUpdate(leaving.signal).then(
      (found) => leaving.signal.aborted || setUpdate(found),
      () => {
        // The next start asks again.
      },
    );
    return () => leaving.abort();
  }, []);

  if (!update || isDismissed) return null;
  return (
    <Note
      className="bilah-pembaruan"
      role="status"
      icon={Download}
      end={
        <span className="row">
          <a className="link" href={update.address} rel="noreferrer">
            {t('pembaruan.unduh')}
          </a>
          <IconButton icon={X} label={t('pembaruan.tutup')} onClick={dismiss} />
        </span>
      }
    >
      {t('pembaruan.tersedia', { versi: update.version })}
    </Note>
  );
}
