import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { openPage } from '#base/address';
import {
  linkTelegramMutation,
  startTelegramLinkMutation,
  telegramStatusQuery,
  unlinkTelegramMutation,
} from '#core/data/security';
import { refusalText } from '#core/format/refusalText';
import { hasOwnDialog } from '#core/http/readApiError';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { SettingsField } from '#ui/SettingsField';
import { TelegramIcon } from '#ui/shareIcons';
import { linkErrorText } from './linkErrorText';
import { type TelegramReturn, telegramReturnStore } from './telegramReturn';
import { Warning } from './Warning';

/** Nothing ties the token in a link to this user: a stranger's Telegram would read along, and trade. */
const linkAfterAsking = {
  ...linkTelegramMutation,
  asks: () => ({
    title: translate('account.telegram.confirm.title'),
    consequences: [translate('account.telegram.confirm.source'), translate('account.telegram.confirm.power')],
    confirmLabel: translate('account.telegram.confirm.cta'),
  }),
};

interface Notice {
  readonly isOk: boolean;
  readonly text: string;
}

/** The user's Telegram account, where notices go and commands come from. */
export function TelegramField() {
  const t = useTranslate();
  const { data: status, refetch } = useServiceQuery(telegramStatusQuery());
  const link = useServiceMutation(linkAfterAsking);
  const linkAgain = useServiceMutation(linkTelegramMutation);
  const isLinking = link.pending || linkAgain.pending;
  /** A fresh sign-in came between: the token still counts, and the user has said yes to it. */
  const [confirmed, setConfirmed] = useState<string | null>(null);
  const unlink = useServiceMutation(unlinkTelegramMutation);
  const start = useServiceMutation(startTelegramLinkMutation);
  const [notice, setNotice] = useState<Notice | null>(null);
  const { brought, take } = useStore(telegramReturnStore);

  const tellLinked = () => setNotice({ isOk: true, text: t('account.telegram.linkNotice.ok') });
  const tellFailure = (fallback: string) => (error: unknown) => {
    if (!hasOwnDialog(error)) setNotice({ isOk: false, text: refusalText(error, { fallback: t(fallback) }) });
  };
  const tellTokenFailure = tellFailure('account.telegram.linkNotice.tokenError');
  const receive = useEffectEvent(({ linkToken, error }: TelegramReturn) => {
    take();
    if (linkToken)
      link.run(
        { link_token: linkToken },
        {
          onSuccess: tellLinked,
          onError(failure) {
            if (hasOwnDialog(failure)) setConfirmed(linkToken);
            tellTokenFailure(failure);
          },
        },
      );
    else if (error) setNotice({ isOk: false, text: linkErrorText(error) });
    else {
      tellLinked();
      refetch();
    }
  });
  useEffect(() => {
    if (brought) receive(brought);
  }, [brought]);

  const connect = () => {
    setNotice(null);
    const bot = status?.bot_username?.trim();
    if (confirmed) {
      setConfirmed(null);
      linkAgain.run({ link_token: confirmed }, { onSuccess: tellLinked, onError: tellTokenFailure });
    } else if (bot) openPage(`https://t.me/${encodeURIComponent(bot)}?start=link`);
    else
      start.run(undefined, {
        onSuccess: ({ authorize_url }) => openPage(authorize_url),
        onError: tellFailure('account.telegram.startError'),
      });
  };
  return (
    <SettingsField label={t('account.telegram.field.label')} help={t('account.telegram.field.help')}>
      {!status && <span className="hint">{t('account.telegram.loadingStatus')}</span>}
      {status?.configured === false && <Warning text={t('account.telegram.notConfigured')} />}
      {status?.configured && notice && (
        <span className={notice.isOk ? 'sm up' : 'sm wn'} role="status">
          {notice.text}
        </span>
      )}
      {status?.configured &&
        (status.linked ? (
          <>
            <span className="up">{t('account.telegram.linked.id', { telegramId: status.telegram_id })}</span>
            <Button look="quietDanger" disabled={unlink.pending} onClick={() => unlink.run(undefined)}>
              {t(unlink.pending ? 'account.telegram.unlink.busy' : 'account.telegram.unlink.cta')}
            </Button>
          </>
        ) : (
          <>
            <span className="mu">{t('account.telegram.connectPrompt')}</span>
            <Button
              className="connect-telegram"
              icon={TelegramIcon}
              disabled={start.pending || isLinking}
              onClick={connect}
            >
              {t(start.pending ? 'account.telegram.connect.busy' : 'account.telegram.connect.cta')}
            </Button>
            {isLinking && <span className="hint">{t('account.telegram.processing')}</span>}
          </>
        ))}
    </SettingsField>
  );
}
