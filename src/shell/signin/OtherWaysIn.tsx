import { openPage } from '#base/address';
import { buildQuery } from '#base/buildQuery';
import { TELEGRAM_LOGIN } from '#base/settings';
import { systemInfoQuery } from '#core/data/system';
import { startAppGoogleLogin } from '#core/phone/appGoogleLogin';
import { isNativeApp } from '#core/phone/nativeBridge';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { noteDeparture } from '#core/session/departure';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { TelegramIcon } from '#ui/shareIcons';
import { GoogleIcon } from './GoogleIcon';
import { wantedPlace } from './wantedPlace';

/** Starts a sign-in at Google or Telegram through the page's own origin, where its cookies are. */
function leaveFor(door: string): void {
  openPage(`/api/v1/auth/${door}${buildQuery({ next: noteDeparture(wantedPlace()) })}`);
}

function leaveForGoogle(): void {
  if (isNativeApp()) startAppGoogleLogin(wantedPlace());
  else leaveFor('login/oauth/google');
}

/** Sign-in with Google and Telegram, if the service or this build offers them. */
export function OtherWaysIn({ disabled }: { readonly disabled: boolean }) {
  const t = useTranslate();
  const { data: hasGoogle } = useServiceQuery(systemInfoQuery(), {
    select: ({ google_login_enabled }) => google_login_enabled === true,
    // Retry until it loads: some users can sign in with Google only.
    poll: (info) => info === undefined && 10_000,
  });
  if (!hasGoogle && !TELEGRAM_LOGIN) return null;
  return (
    <div className="lg-others">
      <p className="lg-or">{t('login.dividerOr')}</p>
      {hasGoogle && (
        <Button size="big" icon={GoogleIcon} disabled={disabled} onClick={leaveForGoogle}>
          {t('login.buttonContinueWithGoogle')}
        </Button>
      )}
      {TELEGRAM_LOGIN && (
        <Button size="big" icon={TelegramIcon} disabled={disabled} onClick={() => leaveFor('oidc/telegram/start')}>
          {t('login.buttonContinueWithTelegram')}
        </Button>
      )}
    </div>
  );
}
