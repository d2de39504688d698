/*
 * Asks for a label, creates a webhook token with it and hands the result to the parent. Only the
 * label is kept in state here; showing the new token is left to whoever passes `onMade`.
 */
import { useState } from 'react';
import { createWebhookTokenMutation } from '#core/data/webhooks';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import type { NewWebhookToken } from '#records/webhooks';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Form } from '#ui/Form';
import { SettingsCard } from '#ui/SettingsCard';

interface TokenFormProps {
  readonly onMade: (made: NewWebhookToken) => void;
}

export function TokenForm({ onMade }: TokenFormProps) {
  const t = useTranslate();
  const { run, pending } = useServiceMutation(createWebhookTokenMutation);
  const [label, setLabel] = useState('');

  // Spaces around the label are removed only on submit. An empty label is sent as well, as an
  // empty string.
  const create = () =>
    run(label.trim(), {
      // Clearing the field only on success keeps the typed label after a failure, so that the user
      // can try again without typing it anew.
      onSuccess(made) {
        onMade(made);
        setLabel('');
      },
    });
  return (
    <SettingsCard title="Chart alerts Webhook">
      <div className="token-form">
        <p className="hint">{t('webhookPanel.mainIntro')}</p>
        <Form onSubmit={create}>
          <Field
            label={t('webhookPanel.labelPlaceholder')}
            placeholder={t('webhookPanel.labelPlaceholder')}
            maxLength={64}
            autoComplete="off"
            value={label}
            onChange={({ target }) => setLabel(target.value)}
          />
          <Button look="primary" type="submit" busy={pending}>
            {t(pending ? 'webhookPanel.creating' : 'webhookPanel.createToken')}
          </Button>
        </Form>
      </div>
    </SettingsCard>
  );
}
