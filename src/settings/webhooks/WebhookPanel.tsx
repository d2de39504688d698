import { useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { NewWebhookToken } from '#records/webhooks';
import { SettingsHead } from '#ui/SettingsHead';
import { NewToken } from './NewToken';
import { TokenForm } from './TokenForm';
import { TokenList } from './TokenList';
import { WebhookFormats } from './WebhookFormats';
import './webhookPanel.css';

/** Panel for signals from a charting platform: tokens, and examples of messages. */
export default function WebhookPanel() {
  const t = useTranslate();
  // The service returns a token only once, so each stays until the user closes it. Newest first.
  const [made, setMade] = useState<readonly NewWebhookToken[]>([]);
  return (
    <div className="plate webhook-panel">
      <SettingsHead title="API & Webhook" desc={t('webhookPanel.pageDesc')} />
      <TokenForm onMade={(token) => setMade((others) => [token, ...others])} />
      {made.map((token) => (
        <NewToken
          key={token.token}
          made={token}
          onDone={() => setMade((all) => all.filter((other) => other !== token))}
        />
      ))}
      <WebhookFormats />
      <TokenList />
    </div>
  );
}
