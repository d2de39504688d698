/*
 * Offers a menu behind the user's avatar, with the account's email and a way to sign out. Without
 * an email, a translated text takes its place.
 */
import { LogOut } from 'lucide-react';
import { signOutAction } from '#core/session/signOutAction';
import { useTranslate } from '#i18n/useTranslate';
import { Menu } from '#ui/overlays/Menu';
import { MenuItem } from '#ui/overlays/MenuItem';
import { MenuSeparator } from '#ui/overlays/MenuSeparator';
import { AccountAvatar } from './AccountAvatar';

export function AccountMenu({ email }: { readonly email: string | undefined }) {
  const t = useTranslate();
  // The avatar is hidden from screen readers, so the visually separate span gives the button its
  // name. The title shows the same words on hover.
  const trigger = (
    <button type="button" className="account-btn" title={t('topNav.profileTitle')}>
      <AccountAvatar email={email} />
      <span className="vh">{t('topNav.profileTitle')}</span>
    </button>
  );
  return (
    <Menu trigger={trigger} align="end">
      <div className="account">
        <AccountAvatar email={email} size="l" />
        <span>{email ?? t('topNav.noSession')}</span>
      </div>
      <MenuSeparator />
      <MenuItem icon={LogOut} onClick={signOutAction}>
        {t('topNav.signOut')}
      </MenuItem>
    </Menu>
  );
}
