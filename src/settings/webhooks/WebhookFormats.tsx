/*
 * Shows one example message per webhook format, each with a caption, a button that copies it and
 * sometimes a hint. The texts come from webhookExamples with a placeholder where the token
 * belongs, so this card needs no token.
 */
import { useTranslate } from '#i18n/useTranslate';
import { CopyButton } from '#ui/CopyButton';
import { SettingsCard } from '#ui/SettingsCard';
import { JsonText } from './JsonText';
import { dcaWebhookExample, SECRET_PLACE, signalWebhookExample, zoneWebhookExample } from './webhookExamples';

/**
 * Built once, when the module loads. Labels and hints are translation keys, looked up at each
 * render. The label is also the React key, so two formats can't share one.
 */
const FORMATS = [
  { label: 'webhookPanel.fmtSignal', text: signalWebhookExample(SECRET_PLACE) },
  { label: 'webhookPanel.fmtZone', text: zoneWebhookExample(SECRET_PLACE) },
  { label: 'webhookPanel.fmtDca', text: dcaWebhookExample(SECRET_PLACE), hint: 'webhookPanel.fmtDcaHint' },
];

/** Examples of all messages that webhooks accept. */
export function WebhookFormats() {
  const t = useTranslate();
  return (
    <SettingsCard title={t('webhookPanel.formatsTitle')} sub={t('webhookPanel.formatsIntro')}>
      <div className="webhook-formats">
        {FORMATS.map(({ label, text, hint }) => (
          <figure key={label}>
            <figcaption className="lab">
              {t(label)}
              <CopyButton text={text} label={`${t('webhookPanel.copyPayload')}: ${t(label)}`} />
            </figcaption>
            <JsonText text={text} />
            {hint && <p className="hint">{t(hint)}</p>}
          </figure>
        ))}
      </div>
    </SettingsCard>
  );
}
