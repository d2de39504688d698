import { useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { NewWebhookToken } from '#records/webhooks';
import { SettingsHead } from '#ui/SettingsHead';
import { NewToken } from './NewToken';
import { TokenForm } from './TokenForm';
import { TokenList } from './TokenList';
import { WebhookFormats } from './WebhookFormats';
import './webhookPanel.css';

/** Lets a charting platform send signals: tokens for it, and what its messages look like. */
export default function WebhookPanel() {
  const t = useTranslate();
  // The token itself is nowhere else, and can't be asked for again.
  const [made, setMade] = useState<NewWebhookToken | null>(null);
  return (
    <div className="plate webhook-panel">
      <SettingsHead title="API & Webhook" desc={t('webhookPanel.pageDesc')} />
      <TokenForm onMade={setMade} />
      {made && <NewToken made={made} onDone={() => setMade(null)} />}
      <WebhookFormats />
      <TokenList />
    </div>
  );
}
