/*
 * Shows the webhook address, the secret token and an example payload, each with a button to copy
 * it and a message about the result. The token comes in through the props and is not kept in any
 * state here, so the parent decides with `onDone` how long it stays visible.
 */
import { TriangleAlert } from 'lucide-react';
import { useId } from 'react';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import type { NewWebhookToken } from '#records/webhooks';
import { Button } from '#ui/Button';
import { CopyButton } from '#ui/CopyButton';
import { CopyRow } from '#ui/CopyRow';
import { Icon } from '#ui/Icon';
import { JsonText } from './JsonText';
import { signalWebhookExample } from './webhookExamples';

interface NewTokenProps {
  readonly made: NewWebhookToken;
  readonly onDone: () => void;
}

/** Shows a new token, which can be seen only now. */
export function NewToken({ made: { token, webhook_url }, onDone }: NewTokenProps) {
  const t = useTranslate();
  const titleId = useId();
  // Used both for display and for copying, so the two can't differ.
  const example = signalWebhookExample(token);
  // The first call fixes the success message of one button, and the function it returns takes the
  // result of copying. Failure has the same message for each button.
  const reportCopied = (copied: string) => (isCopied: boolean) =>
    isCopied ? toast.success(t(copied)) : toast.error(t('webhookPanel.copyFailed'));
  return (
    <section className="new-token" aria-labelledby={titleId}>
      <header className="head">
        <Icon of={TriangleAlert} />
        <h3 id={titleId}>{t('webhookPanel.saveTokenNow')}</h3>
      </header>
      <div>
        <CopyRow label="Webhook URL" text={webhook_url} onDone={reportCopied('webhookPanel.copiedUrl')} />
        <CopyRow label="Secret (token)" text={token} onDone={reportCopied('webhookPanel.copiedToken')} />
        <Button onClick={onDone}>{t('webhookPanel.done')}</Button>
      </div>
      <div>
        <div className="lab">
          {t('webhookPanel.exampleBody')}
          <CopyButton
            look="quiet"
            text={example}
            label={t('webhookPanel.copyPayload')}
            onDone={reportCopied('webhookPanel.copiedPayload')}
          />
        </div>
        <JsonText text={example} />
      </div>
    </section>
  );
}
