/*
 * Shows one of several states of the Telegram link: loading, failed, not configured, linked or not
 * linked. The status query decides between them, `useTelegramLink` supplies the progress and
 * outcome of connecting, and a separate mutation unlinks the account.
 */
import { telegramStatusQuery, unlinkTelegramMutation } from '#core/data/security';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { SettingsField } from '#ui/SettingsField';
import { TelegramIcon } from '#ui/shareIcons';
import { useTelegramLink } from './useTelegramLink';
import { Warning } from './Warning';

/** The user's Telegram account, for notices and commands. */
export function TelegramField() {
  const t = useTranslate();
  const request = useServiceQuery(telegramStatusQuery());
  // Loading and failure are shown only while this is undefined. If a later refetch fails but
  // earlier data is still there, the field keeps showing that data.
  const status = request.data;
  // A good notice is shown only while the status says linked, a bad one in either case. Either
  // flag disables the connect button, but `isLeaving` changes its caption and `isLinking` adds a
  // hint next to it.
  const { notice, isLinking, isLeaving, connect } = useTelegramLink();
  const unlink = useServiceMutation(unlinkTelegramMutation);
  // The warning needs `configured` to be exactly false, so it does not flash up while the status
  // is undefined. The linked and unlinked branches both need it to be truthy and exclude each
  // other.
  return (
    <SettingsField label={t('account.telegram.field.label')} help={t('account.telegram.field.help')}>
      {!status && !request.isError && <span className="hint">{t('ui.loading')}</span>}
      {!status && request.isError && (
        <>
          <span className="hint">{t('account.telegram.loadFailed')}</span>
          <Button look="quiet" busy={request.isFetching} onClick={() => request.refetch()}>
            {t('ui.retry')}
          </Button>
        </>
      )}
      {status?.configured === false && <Warning text={t('account.telegram.notConfigured')} />}
      {/* The account may have been unlinked since the notice. */}
      {status?.configured && notice && (status.linked || !notice.isOk) && (
        <span className={notice.isOk ? 'sm up' : 'sm wn'} role="status">
          {notice.text}
        </span>
      )}
      {status?.configured && status.linked && (
        <>
          <span className="up">{t('account.telegram.linked.id', { telegramId: status.telegram_id })}</span>
          <Button look="quietDanger" disabled={unlink.pending} onClick={() => unlink.run(undefined)}>
            {t(unlink.pending ? 'account.telegram.unlink.busy' : 'account.telegram.unlink.cta')}
          </Button>
        </>
      )}
      {status?.configured && !status.linked && (
        <>
          <span className="mu">{t('account.telegram.connectPrompt')}</span>
          <Button
            className="connect-telegram"
            icon={TelegramIcon}
            disabled={isLeaving || isLinking}
            onClick={() => connect(status.bot_username?.trim())}
          >
            {t(isLeaving ? 'account.telegram.connect.busy' : 'account.telegram.connect.cta')}
          </Button>
          {isLinking && <span className="hint">{t('account.telegram.processing')}</span>}
        </>
      )}
    </SettingsField>
  );
}
