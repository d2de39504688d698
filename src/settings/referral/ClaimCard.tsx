/*
 * Sends the code of the inviting friend and shows a refusal below the form. The field holds the
 * text in upper case, while its trimmed form is what gets submitted and what decides whether there
 * is anything to submit.
 */
import { useState } from 'react';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { claimReferralMutation } from '#core/data/referral';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Form } from '#ui/Form';
import { SettingsCard } from '#ui/SettingsCard';

/** Lets the user enter the code of the friend who invited them, once. */
export function ClaimCard() {
  const t = useTranslate();
  const { run, pending, error } = useServiceMutation(claimReferralMutation);
  const [typed, setTyped] = useState('');
  // Typing ` ab12 ` holds ` AB12 ` and sends `AB12`. Spaces alone become an empty string, which
  // disables the button and also makes `onSubmit` do nothing.
  const code = typed.trim();
  return (
    <SettingsCard title={t('referral.claimTitle')}>
      <p className="hint">{t('referral.claimBody')}</p>
      <Form className="claim" onSubmit={() => code && run(code)}>
        <Field
          label={t('referral.claimPlaceholder')}
          placeholder={t('referral.claimPlaceholder')}
          maxLength={32}
          autoComplete="off"
          value={typed}
          onChange={({ target }) => setTyped(target.value.toUpperCase())}
        />
        <Button type="submit" disabled={!code} busy={pending}>
          {t('referral.claimSubmit')}
        </Button>
      </Form>
      <RefusalNote error={error} />
    </SettingsCard>
  );
}
