/*
 * Shows the address from the profile query and, while the profile says it is unverified, a button
 * that asks for another verification mail. The outcome of that request becomes a short notice
 * beside the button.
 */
import { Check } from 'lucide-react';
import { useState } from 'react';
import { profileQuery } from '#core/data/profile';
import { resendVerifyEmailMutation } from '#core/data/security';
import { refusalText } from '#core/format/refusalText';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { SettingsField } from '#ui/SettingsField';

/** The user's email address, with a button to verify it. */
export function EmailField() {
  const t = useTranslate();
  // Undefined until the profile has loaded. Then a dash stands for the address, and neither the
  // verified mark nor the button is shown, as both need a loaded profile.
  const profile = useServiceQuery(profileQuery()).data;
  const { run, pending } = useServiceMutation(resendVerifyEmailMutation);
  const [notice, setNotice] = useState<string | null>(null);
  const resend = () =>
    run(undefined, {
      onSuccess({ already_verified, sent }) {
        // `already_verified` is tested first and wins over `sent`. With false and true the key
        // ends in `sent`; with both false it ends in `failed`, although the request itself
        // succeeded.
        setNotice(t(`account.email.resend.${already_verified ? 'alreadyVerified' : sent ? 'sent' : 'failed'}`));
      },
      onError: (error) => setNotice(refusalText(error, { fallback: t('account.email.resend.error') })),
    });
  return (
    <SettingsField label={t('account.email.label')} help={t('account.email.help')}>
      <span className="mono">{profile?.email || '—'}</span>
      {profile?.email_verified && (
        <span className="row sm up">
          <Icon of={Check} size="s" />
          {t('account.email.verified')}
        </span>
      )}
      {profile && !profile.email_verified && (
        <>
          <span className="sm wn">{t('account.email.notVerified')}</span>
          <Button size="sm" disabled={pending} onClick={resend}>
            {t(pending ? 'account.email.resend.busy' : 'account.email.resend.cta')}
          </Button>
          <span className="hint" role="status">
            {notice}
          </span>
        </>
      )}
    </SettingsField>
  );
}
