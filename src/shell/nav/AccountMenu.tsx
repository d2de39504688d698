/*
 * Puts the account's avatar on a button that opens a menu with the account's name and, below a
 * separator, the entry to sign out. It takes no props: the avatar and the name get none either.
 */
import { LogOut } from 'lucide-react';
import { AccountAvatar } from '#blocks/account/AccountAvatar';
import { AccountName } from '#blocks/account/AccountName';
import { signOutAction } from '#core/session/signOutAction';
import { useTranslate } from '#i18n/useTranslate';
import { Menu } from '#ui/overlays/Menu';
import { MenuItem } from '#ui/overlays/MenuItem';
import { MenuSeparator } from '#ui/overlays/MenuSeparator';

export function AccountMenu() {
  const t = useTranslate();
  // `Menu` receives the button as an element. The span names it in text, since the avatar alone
  // may say nothing to a screen reader.
  const trigger = (
    <button type="button" className="account-btn" title={t('topNav.profileTitle')}>
      <AccountAvatar />
      <span className="vh">{t('topNav.profileTitle')}</span>
    </button>
  );
  return (
    <Menu trigger={trigger} align="end">
      <AccountName />
      <MenuSeparator />
      <MenuItem icon={LogOut} onClick={signOutAction}>
        {t('topNav.signOut')}
      </MenuItem>
    </Menu>
  );
}
