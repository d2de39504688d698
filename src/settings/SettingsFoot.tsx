/*
 * Renders fixed links and a button that hands over to `signOutAction`. The component takes no
 * props and is memoised, so choosing another panel on the settings screen doesn't render it again;
 * only its own hook, `useTranslate`, can cause that. The licence texts sit in a `details` element,
 * which stays folded until the user opens it.
 */
import { memo } from 'react';
import { KitNotice } from '#blocks/charting-kit/KitNotice';
import { signOutAction } from '#core/session/signOutAction';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ExternalLink } from '#ui/ExternalLink';
import { SiteLink } from '#ui/SiteLink';

/** Links to help, the licences of included software, and the sign-out button. */
export const SettingsFoot = memo(function SettingsFoot() {
  const t = useTranslate();
  return (
    <footer>
      <p className="hint">
        {t('settingsScreen.needHelp')}
        <br />
        <SiteLink page="guide">{t('settingsScreen.documentation')}</SiteLink>
        {' · '}
        <SiteLink page="help">{t('settingsScreen.contactSupport')}</SiteLink>
      </p>
      <details className="hint">
        <summary>{t('settingsScreen.ossLicenses')}</summary>
        <p>{t('settingsScreen.ossChartLine')}</p>
        <KitNotice />
        <p>
          <ExternalLink href="https://www.apache.org/licenses/LICENSE-2.0">Apache License 2.0</ExternalLink>
          {' · '}
          <ExternalLink href="https://github.com/tradingview/lightweight-charts">Source</ExternalLink>
        </p>
      </details>
      <Button onClick={signOutAction}>{t('settingsScreen.signOut')}</Button>
    </footer>
  );
});
