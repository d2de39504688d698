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
import { type TelegramReturn, telegramReturnStore } from './telegramReturn';

/**
 * Asks first, because a link's token is not tied to this user: somebody else's Telegram account could read along and
 * trade.
 */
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

/** Text keys for the error codes that come back from Telegram. */
const LINK_ERRORS: ReadonlyMap<string, string> = new Map([
  ['telegram_already_linked_other', 'alreadyLinkedOther'],
  ['oidc_state_cookie_missing', 'stateCookieMissing'],
  ['oidc_invalid_state', 'invalidState'],
  ['oidc_state_mismatch', 'stateMismatch'],
  ['oidc_token_exchange_fail', 'tokenExchangeFail'],
  ['oidc_invalid_signature', 'invalidSignature'],
  ['link_fail', 'linkFail'],
  ['user_invalid', 'userInvalid'],
]);

const linkErrorText = (code: string): string =>
  translate(`account.telegram.linkError.${LINK_ERRORS.get(code) ?? 'generic'}`, { code });

/** Links the user's Telegram account, through the bot or a page of Telegram, and reports the result. */
export function useTelegramLink() {
  const link = useServiceMutation(linkAfterAsking);
  const start = useServiceMutation(startTelegramLinkMutation);
  const [notice, setNotice] = useState<Notice | null>(null);
  const { brought } = useStore(telegramReturnStore);

  const showLinked = () => setNotice({ isOk: true, text: translate('account.telegram.linkNotice.ok') });
  const showFailure = (error: unknown, fallback: string) => {
    if (!hasOwnDialog(error)) setNotice({ isOk: false, text: refusalText(error, { fallback: translate(fallback) }) });
  };
  const showRefusal = (error: unknown) => showFailure(error, 'account.telegram.linkNotice.tokenError');

  const receive = useEffectEvent(({ linkToken, error }: TelegramReturn) => {
    // So that it is handled only once.
    telegramReturnStore.setState({ brought: null });
    if (linkToken) {
      const proof = { link_token: linkToken };
      link.run(proof, {
        onSuccess: showLinked,
        async onError(refusal) {
          showRefusal(refusal);
          // The token is still valid, and the user has already confirmed it.
          if (hasOwnDialog(refusal) && (await hasSignedInAnew()))
            runMutation(linkTelegramMutation, proof).then(showLinked, showRefusal);
        },
      });
    } else if (error) setNotice({ isOk: false, text: linkErrorText(error) });
    else {
      showLinked();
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
    /** Leaves for Telegram. The way back brings a token or the result. */
    connect(bot: string | undefined): void {
      if (bot) openPage(`https://t.me/${encodeURIComponent(bot)}?start=link`);
      else
        start.run(undefined, {
          onStart: () => setNotice(null),
          onSuccess: ({ authorize_url }) => openPage(authorize_url),
          onError: (error) => showFailure(error, 'account.telegram.startError'),
        });
    },
  };
}
