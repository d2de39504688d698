import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { openPage } from '#base/address';
import { linkTelegramMutation, startTelegramLinkMutation, telegramStatusQuery } from '#core/data/security';
import { refusalText } from '#core/format/refusalText';
import { hasOwnDialog } from '#core/http/readApiError';
import { askAnew } from '#core/query/askAnew';
import { runMutation } from '#core/query/runMutation';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { hasSignedInAnew } from '#core/session/hasSignedInAnew';
import { translate } from '#i18n/catalogue';
import { linkErrorText } from './linkErrorText';
import { type TelegramReturn, telegramReturnStore } from './telegramReturn';

/** Nothing ties the token in a link to this user: a stranger's Telegram would read along, and trade. */
const linkAfterAsking = {
  ...linkTelegramMutation,
  asks: () => ({
    title: translate('account.telegram.confirm.title'),
    consequences: [translate('account.telegram.confirm.source'), translate('account.telegram.confirm.power')],
    confirmLabel: translate('account.telegram.confirm.cta'),
    unasked: true,
  }),
};

interface Notice {
  readonly isOk: boolean;
  readonly text: string;
}

/** Links the user's Telegram account, by way of the bot or of a page of Telegram's, and tells how it went. */
export function useTelegramLink() {
  const link = useServiceMutation(linkAfterAsking);
  const start = useServiceMutation(startTelegramLinkMutation);
  const [notice, setNotice] = useState<Notice | null>(null);
  const { brought, take } = useStore(telegramReturnStore);

  const tellLinked = () => setNotice({ isOk: true, text: translate('account.telegram.linkNotice.ok') });
  const tellFailure = (error: unknown, fallback: string) => {
    if (!hasOwnDialog(error)) setNotice({ isOk: false, text: refusalText(error, { fallback: translate(fallback) }) });
  };
  const tellRefused = (error: unknown) => tellFailure(error, 'account.telegram.linkNotice.tokenError');

  const receive = useEffectEvent(({ linkToken, error }: TelegramReturn) => {
    take();
    if (linkToken) {
      const proof = { link_token: linkToken };
      link.run(proof, {
        onSuccess: tellLinked,
        async onError(refusal) {
          tellRefused(refusal);
          // The token still counts, and the user has said yes to it.
          if (hasOwnDialog(refusal) && (await hasSignedInAnew()))
            runMutation(linkTelegramMutation, proof).then(tellLinked, tellRefused);
        },
      });
    } else if (error) setNotice({ isOk: false, text: linkErrorText(error) });
    else {
      tellLinked();
      askAnew(telegramStatusQuery().queryKey);
    }
  });
  useEffect(() => {
    if (brought) receive(brought);
  }, [brought]);

  return {
    notice,
    isLinking: link.pending,
    isLeaving: start.pending,
    /** Leaves the page; the way back brings a token, or tells that it is done. */
    connect(bot: string | undefined): void {
      if (bot) openPage(`https://t.me/${encodeURIComponent(bot)}?start=link`);
      else
        start.run(undefined, {
          onStart: () => setNotice(null),
          onSuccess: ({ authorize_url }) => openPage(authorize_url),
          onError: (error) => tellFailure(error, 'account.telegram.startError'),
        });
    },
  };
}
