import type { ReactNode } from 'react';
import { useStore } from 'zustand';
import { authStore } from '#core/session/authStore';
import { useTranslate } from '#i18n/useTranslate';
import { AccountAvatar } from './AccountAvatar';
import './accountName.css';

/** Picture and email address of the signed-in account, with controls at the right end. */
export function AccountName({ children }: { readonly children?: ReactNode }) {
  const t = useTranslate();
  const email = useStore(authStore, ({ user }) => user?.email);
  return (
    <div className="account">
      <AccountAvatar size="l" />
      <span className="grow">{email ?? t('topNav.noSession')}</span>
      {children}
    </div>
  );
}
