/*
 * Shows the account's name with the inbox bell and the theme switch, and below it a download link
 * and the button to sign out. The link is left out inside the native application. It holds no
 * state and leaves the menu and the inbox to its parent.
 */
import { PRODUCT_SITE } from '#base/settings';
import { AccountName } from '#blocks/account/AccountName';
import { InboxBell } from '#blocks/inbox/InboxBell';
import { isNativeApp } from '#core/phone/nativeBridge';
import { signOutAction } from '#core/session/signOutAction';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ExternalLink } from '#ui/ExternalLink';
import { ThemeToggle } from '#ui/ThemeToggle';

interface PhoneAccountProps {
  /**
   * Called when the download link is followed, so the menu does not stay open behind it.
   */
  readonly onClose: () => void;
  /**
   * Called by the bell. The parent keeps the inbox, because this component goes away with the
   * menu.
   */
  readonly onInbox: () => void;
}

/** End of the menu on a phone: everything that wider windows show at the right end of the top bar. */
export function PhoneAccount({ onClose, onInbox }: PhoneAccountProps) {
  const t = useTranslate();
  return (
    <div className="phone-account">
      <AccountName>
        <InboxBell aria-haspopup="dialog" onClick={onInbox} />
        <ThemeToggle />
      </AccountName>
      <div className="row">
        {!isNativeApp() && (
          <ExternalLink href={`${PRODUCT_SITE}/unduh/`} onClick={onClose}>
            {t('topNav.unduhAplikasi')}
          </ExternalLink>
        )}
        <Button onClick={signOutAction}>{t('topNav.signOut')}</Button>
      </div>
    </div>
  );
}
